import { formatName, type PersonName } from "@/core/utilities/formatName";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { config_invoice_type_enum } from "@/schema/generated/enumerations";

interface TaxInvoice {
  id: number;
  document_url: string | null;
  amount: number;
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
  total: number;
  /** Where the year's invoices are stored. */
  documents: string[];
}

/**
 * What was paid in each year, the newest first: services count when they were given, manual invoices when they were made.
 * The rows add up to the total.
 */
export function getTaxYears(invoices: readonly TaxInvoice[], accountUid: string, hasDependents: boolean): TaxYear[] {
  const years = new Map<number, TaxYear & { urls: Set<string> }>();
  const findYear = (date: string) => {
    const year = parseServerDate(date).getFullYear();
    const known = years.get(year) ?? { year, rows: [], otherAmount: 0, total: 0, documents: [], urls: new Set() };
    years.set(year, known);
    return known;
  };

  for (const { type, created_at, amount, document_url, invoice_line_items } of invoices) {
    if (type === config_invoice_type_enum.Manual) {
      const year = findYear(created_at);
      year.otherAmount += amount;
      year.total += amount;
      if (document_url) year.urls.add(document_url);
    }
    for (const { service } of invoice_line_items) {
      const patient = service?.prescription?.patient;
      if (!service?.service_date || !patient) continue;
      const year = findYear(service.service_date);
      const charged = service.charged ?? 0;
      const row = year.rows.find(({ key }) => key === patient.uid);
      if (row) row.amount += charged;
      else year.rows.push({ key: patient.uid, name: formatName(patient), amount: charged });
      year.total += charged;
      if (document_url) year.urls.add(document_url);
    }
  }

  return [...years.values()]
    .sort((one, other) => other.year - one.year)
    .map(({ urls, ...year }) => ({
      ...(hasDependents ? year : withOwnInvoices(year, accountUid)),
      documents: [...urls],
    }));
}

/** Manual invoices are the account holder's. In a family nobody knows for whom they were. */
function withOwnInvoices(year: TaxYear, accountUid: string): TaxYear {
  if (!year.rows.some(({ key }) => key === accountUid)) return year;
  const rows = year.rows.map((row) =>
    row.key === accountUid ? { ...row, amount: row.amount + year.otherAmount } : row,
  );
  return { ...year, rows, otherAmount: 0 };
}
