import { useQuery } from "@apollo/client/react";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import { Section } from "@/kit/layout/Section";
import { ClientsTable } from "../../clients/ClientsTable";
import { SearchEverythingDocument } from "./SearchPage.generated";

/** Everything that a text finds, each kind in its own table. */
export function SearchResults({ query }: { query: string }) {
  const { t } = useTranslation("adminSearch");
  const { data, error } = useQuery(SearchEverythingDocument, { variables: { search: query } });

  if (!data && error) throw error;
  if (!data) return <Loader />;
  const clients = [...data.clients, ...data.acquired_patients];
  return (
    <>
      <p>{t("searchResultsFor", { q: query })}</p>
      <Results title={t("patientsOrLeads")} count={clients.length}>
        <ClientsTable data={clients} />
      </Results>
    </>
  );
}

function Results({ title, count, children }: { title: string; count: number; children: ReactNode }) {
  const { t } = useTranslation("adminCommon");
  return <Section title={title}>{count > 0 ? children : <p>{t("noResults")}</p>}</Section>;
}
