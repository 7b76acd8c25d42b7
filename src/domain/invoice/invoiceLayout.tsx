import type { ComponentProps } from "react";
import { useScrollShadows } from "@/kit/layout/useScrollShadows";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./invoiceLayout.module.css";

/** One sheet of paper, or more when the table is long. */
export function InvoicePrintPage(attributes: ComponentProps<"div">) {
  return <div className={styles.printPage} {...attributes} />;
}

interface InvoiceFrameProps extends ComponentProps<"div"> {
  /** For modals, which have less room. */
  compact?: boolean;
}

export function InvoiceFrame({ compact, ...attributes }: InvoiceFrameProps) {
  return <div className={joinClasses(styles.frame, compact && styles.compact)} {...attributes} />;
}

interface InvoiceCaptionProps extends ComponentProps<"div"> {
  light?: boolean;
}

export function InvoiceCaption({ light, ...attributes }: InvoiceCaptionProps) {
  return <div className={joinClasses(styles.caption, light && styles.light)} {...attributes} />;
}

interface InvoiceScrollBoxProps extends ComponentProps<"section"> {
  /** Names the table to those who reach it by keyboard. */
  label: string;
}

export function InvoiceScrollBox({ label, ...attributes }: InvoiceScrollBoxProps) {
  const { scrollElementRef, handleScroll, showBottomShadow } = useScrollShadows<HTMLElement>(true, 0);
  return (
    <section
      ref={scrollElementRef}
      className={joinClasses(styles.scrollBox, showBottomShadow && styles.goesOn)}
      aria-label={label}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: a box that scrolls has to scroll by keyboard too
      tabIndex={0}
      onScroll={handleScroll}
      {...attributes}
    />
  );
}

export function InvoiceTable(attributes: ComponentProps<"table">) {
  return <table className={styles.table} {...attributes} />;
}

/** Two columns: what, and how much. */
export function InvoiceTotalsTable(attributes: ComponentProps<"table">) {
  return <table className={joinClasses(styles.table, styles.totalsTable)} {...attributes} />;
}

/** An empty row between the last line and the foot. */
export function InvoiceFillerRow({ columnCount }: { columnCount: number }) {
  return (
    <tr className={styles.filler}>
      <td colSpan={columnCount} />
    </tr>
  );
}

interface InvoiceHeadingProps extends ComponentProps<"th"> {
  lines: string[];
  /** All lines count the same; else those after the first are quieter. */
  even?: boolean;
}

export function InvoiceHeading({ lines, even, ...attributes }: InvoiceHeadingProps) {
  return (
    <th scope="col" {...attributes}>
      {lines.map((line, index) => (
        <div key={line} className={joinClasses(index > 0 && !even && styles.light)}>
          {line}
        </div>
      ))}
    </th>
  );
}

interface InvoiceMoneyProps extends ComponentProps<"div"> {
  light?: boolean;
  /** Shown beside the amount on phones, which have no room for columns with headings. */
  name?: string;
}

export function InvoiceMoney({ light, name, ...attributes }: InvoiceMoneyProps) {
  return <div className={joinClasses(styles.money, light && styles.light)} data-name={name} {...attributes} />;
}

export function InvoiceTotal(attributes: ComponentProps<"div">) {
  return <div className={styles.total} {...attributes} />;
}

export function InvoiceNote(attributes: ComponentProps<"div">) {
  return <div className={styles.note} {...attributes} />;
}
