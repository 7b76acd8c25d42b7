/*
 * Asks the back end in one query for everything that matches a text, and lays the answer out in
 * five sections. `SearchResults` shows a loader until there is data; `Results` then puts either a
 * table or a line saying that nothing was found under each title.
 */
import { useQuery } from "@apollo/client/react";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useRefetchOnVisit } from "@/kit/data/useRefetchOnVisit";
import { Loader } from "@/kit/feedback/Loader";
import { Section } from "@/kit/layout/Section";
import { Paragraph } from "@/kit/typography/Paragraph";
import { ClientsTable } from "../../clients/ClientsTable";
import { ConsultationsTable } from "../../consultations/ConsultationsTable";
import { FaxesTable } from "../../documents/faxes/FaxesTable";
import { PriceQuotesTable } from "../../documents/priceQuotes/PriceQuotesTable";
import { AdminOrdersTable } from "../../orders/AdminOrdersTable";
import { SearchEverythingDocument } from "./SearchPage.generated";

/**
 * With 11 clients, 10 are shown along with a note that these are the first; with exactly 10 there
 * is no note. The query has to be able to return more than this number for the note to appear.
 */
const shownPatients = 10;

/** Everything that a text finds, each kind in its own table. */
export function SearchResults({ query }: { query: string }) {
  const { t } = useTranslation("adminSearch");
  const { data, error, ...answer } = useQuery(SearchEverythingDocument, { variables: { search: query } });
  useRefetchOnVisit(answer);

  // Thrown to the error boundary around the page, but only when there is no data; with data at
  // hand, the tables are shown instead.
  if (!data && error) throw error;
  if (!data) return <Loader />;
  // Only the first list is cut. Acquired patients follow in full, so 12 clients and 3 acquired
  // patients make a count of 13.
  const clients = [...data.clients.slice(0, shownPatients), ...data.acquired_patients];
  const orders = data.orders.map(({ details }) => details);
  return (
    <>
      <Paragraph>{t("searchResultsFor", { q: query })}</Paragraph>
      <Results title={t("patientsOrLeads")} count={clients.length}>
        {data.clients.length > shownPatients && (
          <Paragraph>{t("firstPatientsOnly", { count: shownPatients })}</Paragraph>
        )}
        <ClientsTable data={clients} />
      </Results>
      <Results title={t("orders")} count={orders.length}>
        <AdminOrdersTable orders={orders} />
      </Results>
      <Results title={t("consultations")} count={data.form_consultations_and_follow_ups.length}>
        <ConsultationsTable data={data.form_consultations_and_follow_ups} />
      </Results>
      <Results title={t("faxes")} count={data.faxes.length}>
        <FaxesTable faxes={data.faxes} />
      </Results>
      <Results title={t("priceQuotes")} count={data.price_quotes.length}>
        <PriceQuotesTable priceQuotes={data.price_quotes} />
      </Results>
    </>
  );
}

/**
 * The tables are handed over as elements even when `count` is 0, but React doesn't mount them
 * then.
 */
function Results({ title, count, children }: { title: string; count: number; children: ReactNode }) {
  const { t } = useTranslation("adminCommon");
  return <Section title={title}>{count > 0 ? children : <Paragraph>{t("noResults")}</Paragraph>}</Section>;
}
