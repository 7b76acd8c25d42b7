/*
 * Turns the `q` of the address into an answer: a text shaped like an id goes to the opener of that
 * record, and any other is prepared for the back end and shown as tables of results.
 */
import { useTranslation } from "react-i18next";
import { useSearchParams } from "react-router-dom";
import { fail } from "@/core/utilities/fail";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { OpenEntityById } from "./OpenEntityById";
import { SearchResults } from "./SearchResults";
import { getEntityKind, getSearchText } from "./searchQueryFormat";

/** An id opens its record; any other text is looked for everywhere. */
export function SearchPage() {
  const { t } = useTranslation("adminSearch");
  usePageTitle(t("title"));

  return (
    <AdminPageLayout title={t("title")}>
      <Answer />
    </AdminPageLayout>
  );
}

function Answer() {
  const [text, ...others] = useSearchParams()[0].getAll("q");
  if (text === undefined || others.length > 0) return fail("The address holds no single text to search for");
  const kind = getEntityKind(text);
  // The key is the text as typed, so a new search starts a fresh component and inherits no state
  // from the last one.
  return kind ? (
    <OpenEntityById key={text} entityId={text} kind={kind} />
  ) : (
    <SearchResults key={text} query={getSearchText(text)} />
  );
}
