import { type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatPriceQuoteId } from "@/domain/displayIds";
import { IconButton } from "@/kit/buttons/IconButton";
import { ClipboardIcon } from "@/kit/icons/pictures";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Popover } from "@/kit/modals/Popover";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { getPublicQuoteAddress } from "./getPublicQuoteAddress";
import { PriceQuoteStatusBadge } from "./PriceQuoteStatusBadge";
import type { price_quote_rowFragment } from "./PriceQuotesTable.generated";
import styles from "./PriceQuotesTable.module.css";
import { readQuoteItems } from "./quoteItems";

interface PriceQuotesTableProps extends ListTableProps {
  priceQuotes: readonly price_quote_rowFragment[];
}

/** Requests for prices, in the order given. */
export function PriceQuotesTable({ priceQuotes, ...table }: PriceQuotesTableProps) {
  return <DataTable columns={usePriceQuoteColumns()} data={priceQuotes} {...table} />;
}

function usePriceQuoteColumns() {
  const { t } = useTranslation(["adminPriceQuotes", "common"]);
  const language = useLanguage();

  return useMemo(() => {
    const column = (
      id: string,
      Header: string,
      show: (quote: price_quote_rowFragment) => ReactNode,
    ): DataTableColumn<price_quote_rowFragment> => ({ id, Header, Cell: ({ row }) => show(row.original) });

    return [
      column("id", "#", ({ id }) => (
        <LocalizedLink to="admin-single-price-quote" params={{ id: formatPriceQuoteId(id) }} className={styles.id}>
          {formatPriceQuoteId(id)}
        </LocalizedLink>
      )),
      column("email", t("email"), ({ email }) => email),
      column("language", t("language"), (quote) => t(`common:languages.${quote.language}`, quote.language)),
      column("numberOfItems", t("numberOfItems"), ({ quote_items }) => readQuoteItems(quote_items).length),
      column("note", t("note"), ({ note }) => note && <Note>{note}</Note>),
      column("preview", t("preview"), (quote) => {
        const isPublic = quote.status !== "PENDING" && quote.path;
        return isPublic && <ExternalLink href={getPublicQuoteAddress(quote)}>{t("preview")}</ExternalLink>;
      }),
      column("status", t("status"), ({ status }) => <PriceQuoteStatusBadge status={status} />),
      column("createdAt", t("createdAt"), ({ created_at }) => formatDate(created_at, language, "withTime")),
    ];
  }, [t, language]);
}

function Note({ children }: { children: string }) {
  const { t } = useTranslation("adminPriceQuotes");
  return (
    <Popover trigger={<IconButton compact label={t("note")} icon={<ClipboardIcon />} />} aria-label={t("note")}>
      <p className={styles.note}>{children}</p>
    </Popover>
  );
}
