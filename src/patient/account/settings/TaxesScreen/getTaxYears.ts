import { formatName, type PersonName } from "@/core/utilities/formatName";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { config_invoice_type_enum } from "@/schema/generated/enumerations";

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
  invoice_line_items: readonly {
    service: {
      charged: number | null;
      service_date: string | null;
      prescription: { patient: (PersonName & { uid: string }) | null } | null;
    } | null;
  }[];
}

export interface TaxYear {
  year: number;
  rows: { key: string; name: string; amount: number }[];
  /** By hand, and for nobody in particular. */
  otherAmount: number;
  /** Given back of what the lines above name. */
  refunded: number;
  /** Less what was given back. */
  total: number;
  /** Where the year's invoices are stored. */
  documents: string[];
}

/**
 * What was paid in each year, the newest first: services count when they were given, manual invoices when they were made.
 * The lines add up to the total.
 */
export function getTaxYears(invoices: readonly TaxInvoice[], accountUid: string, hasDependents: boolean): TaxYear[] {
  const years = new Map<number, TaxYear & { urls: Set<string> }>();
  const findYear = (date: string) => {
    const year = parseServerDate(date).getFullYear();
    const known = years.get(year) ?? {
      year,
      rows: [],
      otherAmount: 0,
      refunded: 0,
      total: 0,
      documents: [],
      urls: new Set(),
    };
    years.set(year, known);
    return known;
  };

  for (const invoice of invoices) {
    const { type, created_at, amount, document_url, invoice_line_items } = invoice;
    /** What the invoice names in each year. */
    const named = new Map<TaxYear, number>();
    const addTo = (date: string, part: number) => {
      const year = findYear(date);
      year.total += part;
      if (document_url) year.urls.add(document_url);
      named.set(year, (named.get(year) ?? 0) + part);
      return year;
    };

    if (type === "MANUAL") addTo(created_at, amount).otherAmount += amount;
    for (const { service } of invoice_line_items) {
      const patient = service?.prescription?.patient;
      if (!service?.service_date || !patient) continue;
      const charged = service.charged ?? 0;
      const { rows } = addTo(service.service_date, charged);
      const row = rows.find(({ key }) => key === patient.uid);
      if (row) row.amount += charged;
      else rows.push({ key: patient.uid, name: formatName(patient), amount: charged });
    }

    let givenBack = getGivenBack(invoice);
    for (const [year, amount] of [...named].sort(([one], [other]) => byNewest(one, other))) {
      const part = Math.min(givenBack, amount);
      givenBack -= part;
      year.refunded += part;
      year.total -= part;
    }
  }

  return [...years.values()].sort(byNewest).map(({ urls, ...year }) => ({
    ...(hasDependents ? year : withOwnInvoices(year, accountUid)),
    documents: [...urls],
  }));
}

function byNewest(one: TaxYear, other: TaxYear) {
  return other.year - one.year;
}

/**
 * What was due and is not there any more. An overpayment that went back was never named, and neither is what an adjustment adds
 * to a bill, such as one that charges again what was given back.
 */
function getGivenBack({ amount, adjustment_amount, paid, refunded_amount, credit_notes }: TaxInvoice) {
  const billed = amount + Math.min(adjustment_amount ?? 0, 0);
  const due = credit_notes.reduce((rest, credit) => rest - credit.amount, billed);
  const refunded = refunded_amount ?? 0;
  return Math.min(refunded, Math.max(due - (paid ?? 0) + refunded, 0));
}

/** Manual invoices are the account holder's. In a family nobody knows for whom they were. */
function withOwnInvoices(year: TaxYear, accountUid: string): TaxYear {
  if (!year.rows.some(({ key }) => key === accountUid)) return year;
  const rows = year.rows.map((row) =>
    row.key === accountUid ? { ...row, amount: row.amount + year.otherAmount } : row,
  );
  return { ...year, rows, otherAmount: 0 };
}
