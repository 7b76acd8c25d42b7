/*
 * Shows price quotes in the shared data table, one row for each request. The columns come from a
 * hook that translates their headers, while rows, paging and the other table props come from the
 * caller and are passed on. Cells derive what they show from the quote alone, so sorting and
 * filtering are left to whoever supplies the rows.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatPriceQuoteId } from "@/domain/displayIds";
import { IconButton } from "@/kit/buttons/IconButton";
import { ClipboardIcon } from "@/kit/icons/pictures";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Popover } from "@/kit/modals/Popover";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { Day } from "@/kit/typography/Day";
import { getPublicQuoteAddress } from "./getPublicQuoteAddress";
import { PriceQuoteStatusBadge } from "./PriceQuoteStatusBadge";
import type { price_quote_rowFragment } from "./PriceQuotesTable.generated";
import styles from "./PriceQuotesTable.module.css";
import { readQuoteItems } from "./quoteItems";

/**
 * Everything besides `priceQuotes` is handed to `DataTable` as it is.
 */
interface PriceQuotesTableProps extends ListTableProps {
  priceQuotes: readonly price_quote_rowFragment[];
}

/** Requests for prices, in the order given. */
export function PriceQuotesTable({ priceQuotes, ...table }: PriceQuotesTableProps) {
  return <DataTable columns={usePriceQuoteColumns()} data={priceQuotes} {...table} />;
}

function usePriceQuoteColumns() {
  const { t } = useTranslation(["adminPriceQuotes", "common"]);
  // The columns don't read it, but it is a dependency of the memo below, so that the headers are
  // built again when the language changes.
  const language = useLanguage();

  // Keeps the same array from one render to the next, so new rows alone don't make new columns.
  return useMemo((): DataTableColumn<price_quote_rowFragment>[] => {
    return [
      {
        id: "id",
        Header: "#",
        // The formatted id serves as both link parameter and text, so the page behind the link has
        // to read that form and not the bare number.
        accessor: ({ id }) => (
          <LocalizedLink to="admin-single-price-quote" params={{ id: formatPriceQuoteId(id) }}>
            {formatPriceQuoteId(id)}
          </LocalizedLink>
        ),
      },
      { id: "email", Header: t("email"), accessor: ({ email }) => email },
      {
        id: "language",
        Header: t("language"),
        // The second argument is the fallback of i18next: a language without a translation shows
        // its own code.
        accessor: (quote) => t(`common:languages.${quote.language}`, quote.language),
      },
      {
        id: "numberOfItems",
        Header: t("numberOfItems"),
        // Counts the items as `readQuoteItems` gives them, not the raw column.
        accessor: ({ quote_items }) => readQuoteItems(quote_items).length,
      },
      { id: "note", Header: t("note"), accessor: ({ note }) => note && <Note>{note}</Note> },
      {
        id: "preview",
        Header: t("preview"),
        accessor: (quote) => {
          // A pending quote gets no link even if it has a path, and neither does a quote without
          // one: "SENT" with a path is linked, "PENDING" with the same path isn't. The value left
          // over is then false, null or "", for which React shows nothing.
          const isPublic = quote.status !== "PENDING" && quote.path;
          return isPublic && <ExternalLink href={getPublicQuoteAddress(quote)}>{t("preview")}</ExternalLink>;
        },
      },
      { id: "status", Header: t("status"), accessor: ({ status }) => <PriceQuoteStatusBadge status={status} /> },
      {
        id: "createdAt",
        Header: t("createdAt"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
    ];
  }, [t, language]);
}

/**
 * Keeps a note out of the row until its button is pressed. The column makes one only for a note
 * that isn't empty, so `children` always has text. The icon has no words, hence the label on the
 * button.
 */
function Note({ children }: { children: string }) {
  const { t } = useTranslation("adminPriceQuotes");
  return (
    <Popover
      trigger={<IconButton compact className={styles.noteButton} label={t("note")} icon={<ClipboardIcon />} />}
      aria-label={t("note")}
    >
      <p className={styles.note}>{children}</p>
    </Popover>
  );
}
