import workerUrl from "pdfjs-dist/build/pdf.worker.min.mjs?url";
import { type ComponentProps, useState } from "react";
import { useTranslation } from "react-i18next";
import { Document, Page, pdfjs } from "react-pdf";
import { Loader } from "@/kit/feedback/Loader";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PdfViewer.module.css";

// Of the very version that draws the pages.
pdfjs.GlobalWorkerOptions.workerSrc = workerUrl;

const pageWidth = 600;

/** Every page of a document, one below the other. Load it late: its renderer is large. */
export function PdfViewer({ fileUrl, className, ...attributes }: ComponentProps<"div"> & { fileUrl: string }) {
  const { t } = useTranslation("common");
  const [loaded, setLoaded] = useState({ fileUrl: "", pageCount: 0 });
  const pageCount = loaded.fileUrl === fileUrl ? loaded.pageCount : 0;

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it
    <div tabIndex={0} className={joinClasses(styles.viewer, className)} {...attributes}>
      <Document
        file={fileUrl}
        loading={<Loader />}
        error={t("unexpectedError")}
        onLoadSuccess={({ numPages }) => setLoaded({ fileUrl, pageCount: numPages })}
      >
        {Array.from({ length: pageCount }, (_, index) => (
          <Page
            // biome-ignore lint/suspicious/noArrayIndexKey: pages are their numbers
            key={index}
            className={styles.page}
            pageNumber={index + 1}
            width={pageWidth}
            renderMode="canvas"
            renderTextLayer={false}
            renderAnnotationLayer={false}
          />
        ))}
      </Document>
    </div>
  );
}
