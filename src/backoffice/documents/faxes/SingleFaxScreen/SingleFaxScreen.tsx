/*
 * Shows the fax named in the address and keeps it current through a live query. The outer
 * component turns the display id into a record and waits for it; the inner one lays out the pages,
 * actions and details. The file is fetched in one place, and its state goes to both the pages and
 * the print button.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { formatFaxId, parseDisplayId } from "@/domain/displayIds";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { type fax_detailsFragment, SingleFaxDocument } from "../Fax.generated";
import { FaxDetailsCard } from "../FaxDetailsCard";
import { FaxPages } from "../FaxPages";
import { useFaxFile } from "../useFaxFile";
import { FaxActions } from "./FaxActions";

/** One fax, as it stands at any moment. */
export function SingleFaxScreen() {
  const { t } = useTranslation("adminFaxes");
  const id = parseDisplayId(useParams().id ?? "");
  // A loaded answer without a fax is turned into an error here, so below an empty value only means
  // that it is still loading.
  const fax = useLiveRecord(SingleFaxDocument, { id }, (data) => data.fax ?? fail("There is no such fax"));
  usePageTitle(t("title"));

  // The key remounts the view when the route leads to another fax, so an open dialog or other
  // local state doesn't carry over.
  return fax ? <SingleFaxView key={id} fax={fax} /> : <Loader />;
}

function SingleFaxView({ fax }: { fax: fax_detailsFragment }) {
  const language = useLanguage();
  const file = useFaxFile(fax.filename);

  // The details card has an error boundary of its own, so a failure to draw it leaves the pages
  // and actions in place. The boundary's attempt follows updated_at and so changes with the fax.
  return (
    <AdminPageLayout
      title={`${formatFaxId(fax.id)} / ${formatDate(fax.created_at, language, "withTime")}`}
      actions={<FaxActions fax={fax} fileUrl={file.fileUrl} />}
      sidebar={
        <ErrorBoundary attempt={fax.updated_at}>
          <FaxDetailsCard fax={fax} />
        </ErrorBoundary>
      }
    >
      <FaxPages filename={fax.filename} file={file} />
    </AdminPageLayout>
  );
}
