import { sumBy } from "@/core/utilities/arrayHelpers";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { invoiceDetailsSchema } from "@/domain/invoice/invoiceDetailsSchema";
import type { config_invoice_type_enum } from "@/schema/generated/enumerations";

interface Fill {
  id: string;
  charged: number | null;
  gst: number | null;
  qst: number | null;
  service_date: string | null;
  prescription: { patient: (PersonName & { uid: string }) | null } | null;
}

interface TaxInvoice {
  id: number;
  document_url: string | null;
  amount: number;
  adjustment_amount: number | null;
  paid: number | null;
  refunded_amount: number | null;
  credit_notes: readonly { amount: number }[];
  created_at: string;
  type: config_invoice_type_enum;
  details: unknown;
  invoice_line_items: readonly { service: Fill | null }[];
}

export interface TaxYear {
  year: number;
  rows: { key: string; name: string; amount: number }[];
  /** By hand, and for nobody in particular. */
  otherAmount: number;
  /** By which the bills were corrected, credit notes included: below 0 for a reduction. */
  adjusted: number;
  /** What was given back of the above, as an amount below 0. */
  refunded: number;
  total: number;
  /** Where the year's invoices are stored. */
  documents: string[];
}

type OpenYear = TaxYear & { urls: Set<string> };

/**
 * What was billed, paid and kept in each year, the newest first: services count when they were given, manual invoices when they
 * were made. The lines add up to the total.
 */
export function getTaxYears(invoices: readonly TaxInvoice[], accountUid: string, hasDependents: boolean): TaxYear[] {
  const years = new Map<number, OpenYear>();
  const findYear = (date: string) => {
    const year = parseServerDate(date).getFullYear();
    const known = years.get(year) ?? {
      year,
      rows: [],
      otherAmount: 0,
      adjusted: 0,
      refunded: 0,
      total: 0,
      documents: [],
      urls: new Set(),
    };
    years.set(year, known);
    return known;
  };

  for (const invoice of invoices) {
    const { created_at, document_url } = invoice;
    /** What the invoice adds to each year. */
    const added = new Map<OpenYear, number>();
    const addTo = (year: OpenYear, part: number) => {
      year.total += part;
      if (document_url) year.urls.add(document_url);
      added.set(year, (added.get(year) ?? 0) + part);
    };

    for (const { amount, fill } of listBilled(invoice)) {
      const year = findYear(fill?.service_date ?? created_at);
      addTo(year, amount);
      const patient = fill?.prescription?.patient;
      const row = year.rows.find(({ key }) => key === patient?.uid);
      if (row) row.amount += amount;
      else if (patient) year.rows.push({ key: patient.uid, name: formatName(patient), amount });
      else year.otherAmount += amount;
    }

    /** Takes it off the later year first, and of each at most what the invoice adds to it. */
    const takeOff = (amount: number, entry: "adjusted" | "refunded") => {
      let rest = amount;
      for (const [year, named] of [...added].sort(([one], [other]) => byNewest(one, other))) {
        const part = Math.min(rest, named);
        rest -= part;
        year[entry] -= part;
        addTo(year, -part);
      }
    };
    const due = getDue(invoice);
    const change = due - sumBy([...added.values()], (part) => part);
    if (change > 0) {
      const [latest = findYear(created_at)] = [...added.keys()].sort(byNewest);
      latest.adjusted += change;
      addTo(latest, change);
    } else {
      takeOff(-change, "adjusted");
    }
    const kept = (invoice.paid ?? 0) - (invoice.refunded_amount ?? 0);
    takeOff(Math.max(due - kept, 0), "refunded");
  }

  return [...years.values()].sort(byNewest).map(({ urls, ...year }) => ({
    ...(hasDependents ? year : withOwnInvoices(year, accountUid)),
    documents: [...urls],
  }));
}

function byNewest(one: TaxYear, other: TaxYear) {
  return other.year - one.year;
}

/** Each line as it was billed, taxes included. Prices of fills change afterwards. */
function listBilled({
  type,
  amount,
  details,
  invoice_line_items,
}: TaxInvoice): { amount: number; fill?: Fill | null }[] {
  if (type === "MANUAL") return [{ amount }];
  const fills = invoice_line_items.map(({ service }) => service);
  const record = invoiceDetailsSchema.safeParse(details);
  if (!record.success) {
    return fills.map((fill) => ({
      amount: (fill?.charged ?? 0) + (fill?.gst ?? 0) + (fill?.qst ?? 0),
      fill,
    }));
  }
  return record.data.patients
    .flatMap(({ line_items }) => line_items)
    .map(({ service_id, toPay, gst, qst }) => ({
      amount: toPay + gst + qst,
      fill: fills.find((fill) => fill?.id === service_id),
    }));
}

function getDue({ amount, adjustment_amount, credit_notes }: TaxInvoice) {
  return amount + (adjustment_amount ?? 0) - sumBy(credit_notes, (credit) => credit.amount);
}

/** Manual invoices are the account holder's. In a family nobody knows for whom they were. */
function withOwnInvoices(year: TaxYear, accountUid: string): TaxYear {
  if (!year.rows.some(({ key }) => key === accountUid)) return year;
  const rows = year.rows.map((row) =>
    row.key === accountUid ? { ...row, amount: row.amount + year.otherAmount } : row,
  );
  return { ...year, rows, otherAmount: 0 };
}
