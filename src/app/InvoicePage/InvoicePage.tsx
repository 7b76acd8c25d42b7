/*
 * Loads one invoice by the id in the address and hands it to the printable sheets. Access comes in
 * two ways: a link's token is first exchanged for a session, whose ID token goes along with the
 * query, while without a link only staff may look and others are sent to the start. The outer
 * component decides on access and loading; the inner one parses the stored details and chooses
 * language, title and replacement notice.
 */
import "@/translations/orderTexts";
import { useQuery } from "@apollo/client/react";
import { memo, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { Navigate, useParams, useSearchParams } from "react-router-dom";
import { useAuth } from "@/core/session/useAuth";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { formatInvoiceId } from "@/domain/displayIds";
import { invoiceDetailsSchema } from "@/domain/invoice/invoiceDetailsSchema";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { endFirstSpinner } from "../firstSpinner";
import { InvoiceByIdDocument, type InvoiceByIdQuery } from "./InvoicePage.generated";
import { InvoicePatientPages } from "./InvoicePatientPages";
import { useLinkSignIn } from "./useLinkSignIn";

/** A services invoice on paper: for staff, and for whoever holds a link with a token made for it. */
export function InvoicePage() {
  // A missing or non-numeric id gives NaN, which skips the query and leaves the page empty.
  const id = Number.parseInt(useParams().id ?? "", 10);
  const linkToken = useSearchParams()[0].get("token");
  const { isAdmin } = useAuth();
  const { token, isRefused } = useLinkSignIn(linkToken);
  // With a link the query waits for the token from that link, so it can't run as the person who
  // was here before; without one it waits for `isAdmin`.
  const { data, error } = useQuery(InvoiceByIdDocument, {
    variables: { id },
    context: { token },
    skip: Number.isNaN(id) || (linkToken ? !token : !isAdmin),
  });
  const invoice = data?.invoice_by_pk;

  // True as soon as there is an answer of whatever kind, even `invoice_by_pk: null`.
  const isBlank = Number.isNaN(id) || isRefused || Boolean(error ?? data);
  useEffect(() => {
    if (isBlank) endFirstSpinner();
  }, [isBlank]);

  if (!linkToken && !isAdmin) return <Navigate to="/" replace />;
  // Covers loading, an invoice that wasn't found and those of other types alike.
  if (invoice?.type !== "SERVICES") return null;
  return <ServicesInvoice invoice={invoice} />;
}

interface ServicesInvoiceProps {
  invoice: NonNullable<InvoiceByIdQuery["invoice_by_pk"]>;
}

/** Reads the record once, however often the session around it changes. */
const ServicesInvoice = memo(function ServicesInvoice({ invoice }: ServicesInvoiceProps) {
  const { id, created_at, deleted_at, invoice_adjustments, order } = invoice;
  // Missing or unreadable details throw here, which the error boundary around the routes catches.
  const details = invoiceDetailsSchema.parse(invoice.details ?? fail(`Could not parse details for invoice ${id}`));
  const amount = invoice_adjustments[0]?.amount ?? 0;
  const preferredLanguage = order?.patient?.preferred_language;
  // The invoice's own language comes first, then the patient's preference, then French.
  const language = details.language ?? (preferredLanguage ? toInvoiceLanguage(preferredLanguage) : "fr");
  const { t } = useTranslation("adminOrders", { lng: language });
  const title = t(deleted_at ? "invoice.replacedInvoice" : "invoice.officialInvoice");
  // Browsers name the saved document after it.
  usePageTitle(`${title} ${id}`);
  // Used only once the invoice is deleted; without a successor the notice names no number.
  const successor = order?.invoices[0];
  const replacement = successor
    ? t("invoice.replacedBy", { invoice: formatInvoiceId(successor.id) })
    : t("invoice.replaced");

  // All that it held was taken back.
  if (details.patients.length === 0 && amount === 0) return <p>{t("invoice.empty")}</p>;
  return (
    <InvoicePatientPages
      invoice={details}
      language={language}
      adjustment={{ amount }}
      replacement={deleted_at ? replacement : undefined}
      title={title}
      invoiceNumber={String(id)}
      invoiceCreatedAt={parseServerDate(created_at)}
    />
  );
});
