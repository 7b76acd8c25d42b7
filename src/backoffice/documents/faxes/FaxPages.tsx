/*
 * Decides what stands in the place of the pages: an empty state without a filename, a retry after
 * a failure, a loader until the address of the file is there, and then the viewer. The viewer gets
 * the last part of the path as the name to save under, so "fax/inbound/demo-fax.pdf" becomes
 * "demo-fax.pdf".
 */
import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { Loader } from "@/kit/feedback/Loader";
import { lazyPart } from "@/kit/late/lazyPart";
import { EmptyState } from "@/kit/layout/EmptyState";
import styles from "./FaxPages.module.css";
import type { useFaxFile } from "./useFaxFile";

const PdfViewer = lazyPart(async () => (await import("../PdfViewer")).PdfViewer);

/** What was faxed, in a box that scrolls by itself. */
export function FaxPages({ filename, file }: { filename: string | null; file: ReturnType<typeof useFaxFile> }) {
  const { t } = useTranslation("adminFaxes");
  if (!filename) return <EmptyState title={t("withoutDocument")} />;
  if (file.hasFailed) return <RetryNotice onRetry={file.retry} />;
  return (
    <div className={styles.pages}>
      {file.fileUrl ? <PdfViewer fileUrl={file.fileUrl} fileName={filename.split("/").at(-1)!} /> : <Loader />}
    </div>
  );
}
