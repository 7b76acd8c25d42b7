/*
 * Draws a PDF as a column of canvases through react-pdf, and offers a retry and a download where
 * that fails. The number of pages is known only once `Document` has loaded the file:
 * `onLoadSuccess` stores it, and the next render adds one `Page` for each. A retry raises
 * `attempt`, which is the key of `Document`, so the whole document is mounted and loaded anew.
 */
import workerUrl from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?url";
import { type ComponentProps, useState } from "react";
import { useTranslation } from "react-i18next";
import { Document, Page, pdfjs } from "react-pdf";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { Loader } from "@/kit/feedback/Loader";
import { saveFile } from "@/kit/links/saveFile";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PdfViewer.module.css";

// Of the very version that draws the pages.
pdfjs.GlobalWorkerOptions.workerSrc = workerUrl;

const pageWidth = 600;

interface PdfViewerProps extends ComponentProps<"div"> {
  fileUrl: string;
  /** What it is saved as. */
  fileName: string;
}

/** Every page of a document, one below the other. Load it late: its renderer is large. */
export function PdfViewer({ fileUrl, fileName, className, ...attributes }: PdfViewerProps) {
  const [attempt, setAttempt] = useState(1);
  // The count is kept with the address it was read from. When `fileUrl` changes, the two no longer
  // match and the count is 0 in that same render, so the new file isn't asked for pages that only
  // the former one had.
  const [loaded, setLoaded] = useState({ fileUrl: "", pageCount: 0 });
  const pageCount = loaded.fileUrl === fileUrl ? loaded.pageCount : 0;
  // The document and its pages share this notice, so a retry beside a single page also reloads
  // everything.
  const failure = (
    <RetryNotice onRetry={() => setAttempt(attempt + 1)}>
      <UnreadableFile fileUrl={fileUrl} fileName={fileName} />
    </RetryNotice>
  );

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
    <div tabIndex={0} className={joinClasses(styles.viewer, className)} {...attributes}>
      <Document
        key={attempt}
        file={fileUrl}
        loading={<Loader />}
        error={failure}
        onLoadSuccess={({ numPages }) => setLoaded({ fileUrl, pageCount: numPages })}
      >
        {Array.from({ length: pageCount }, (_, index) => (
          <Page
            // biome-ignore lint/suspicious/noArrayIndexKey: pages are their numbers
            key={index}
            className={styles.page}
            pageNumber={index + 1}
            width={pageWidth}
            error={failure}
            renderMode="canvas"
            renderTextLayer={false}
            renderAnnotationLayer={false}
          />
        ))}
      </Document>
    </div>
  );
}

/** Other programs may open what can't be drawn here. */
function UnreadableFile({ fileUrl, fileName }: Pick<PdfViewerProps, "fileUrl" | "fileName">) {
  const { t } = useTranslation("adminFaxes");
  const { runAction, isRunning } = useRunningAction();

  const save = async () => {
    // `fetch` rejects only when no answer comes. Without the check below, the body of a 404 or 500
    // would be saved under the name of the document.
    const answer = await fetch(fileUrl);
    if (!answer.ok) throw new Error(`The document can't be read: ${answer.status}`);
    saveFile(await answer.blob(), fileName);
  };

  return (
    <>
      <div>{t("cannotBeShown")}</div>
      <TextButton disabled={isRunning} onClick={() => runAction(save)}>
        {t("downloadFile")}
      </TextButton>
    </>
  );
}
