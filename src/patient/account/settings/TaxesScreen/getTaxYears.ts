import { groupBy, sumBy } from "@/core/utilities/arrayHelpers";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { invoiceDetailsSchema } from "@/domain/invoice/invoiceDetailsSchema";
import type { config_invoice_type_enum } from "@/schema/generated/enumerations";

type Patient = PersonName & { uid: string };

interface Fill {
  id: string;
  charged: number | null;
  gst: number | null;
  qst: number | null;
  service_date: string | null;
  prescription: { patient: Patient | null } | null;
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

/** What an invoice adds to a year. */
interface Entry {
  year: number;
  kind: "billed" | "adjusted" | "refunded";
  amount: number;
  /** For whom, where that is known. */
  patient?: Patient | null;
  document: string | null;
}

/**
 * What was billed, paid and kept in each year, the newest first: services count when they were given, manual invoices when they
 * were made. The lines add up to the total.
 */
export function getTaxYears(invoices: readonly TaxInvoice[], accountUid: string, hasDependents: boolean): TaxYear[] {
  return groupByYear(invoices.flatMap(listEntries)).map(([year, entries]) => {
    const taxYear = describeYear(year, entries);
    return hasDependents ? taxYear : withOwnInvoices(taxYear, accountUid);
  });
}

function describeYear(year: number, entries: readonly Entry[]): TaxYear {
  const ofKind = (kind: Entry["kind"]) => entries.filter((entry) => entry.kind === kind);
  const people = groupBy(ofKind("billed"), ({ patient }) => patient?.uid);
  return {
    year,
    rows: [...people].flatMap(([key, own]) =>
      key === undefined ? [] : { key, name: formatName(own[0]!.patient!), amount: sumAmounts(own) },
    ),
    otherAmount: sumAmounts(people.get(undefined) ?? []),
    adjusted: sumAmounts(ofKind("adjusted")),
    refunded: sumAmounts(ofKind("refunded")),
    total: sumAmounts(entries),
    documents: [...new Set(entries.flatMap(({ document }) => document ?? []))],
  };
}

function listEntries(invoice: TaxInvoice): Entry[] {
  const document = invoice.document_url;
  const billed = listBilled(invoice).map(({ amount, fill }): Entry => {
    const year = getYear(fill?.service_date ?? invoice.created_at);
    return { year, kind: "billed", amount, patient: fill?.prescription?.patient, document };
  });

  /** More is due for the latest year. Less leaves that first, and none below nothing. */
  const spread = (change: number, kind: Entry["kind"], entries: readonly Entry[]): Entry[] => {
    const years = groupByYear(entries);
    if (change > 0) return [{ year: years[0]?.[0] ?? getYear(invoice.created_at), kind, amount: change, document }];
    let rest = change;
    return years.map(([year, own]) => {
      const amount = Math.max(rest, -sumAmounts(own));
      rest -= amount;
      return { year, kind, amount, document };
    });
  };
  const due = getDue(invoice);
  const dueEntries = [...billed, ...spread(due - sumAmounts(billed), "adjusted", billed)];
  const kept = (invoice.paid ?? 0) - (invoice.refunded_amount ?? 0);
  return [...dueEntries, ...spread(Math.min(kept - due, 0), "refunded", dueEntries)];
}

/** The newest first. */
function groupByYear(entries: readonly Entry[]) {
  return [...groupBy(entries, ({ year }) => year)].sort(([one], [other]) => other - one);
}

function sumAmounts(entries: readonly Entry[]) {
  return sumBy(entries, ({ amount }) => amount);
}

function getYear(date: string) {
  return parseServerDate(date).getFullYear();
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
