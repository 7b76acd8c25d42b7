/*
 * Shows one page of price quotes under a title and keeps it fresh by polling. `useListQuery` runs
 * the query and supplies the table's props, of which the layout takes the pagination.
 */
import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { PriceQuotesTable } from "../PriceQuotesTable";
import { PriceQuoteListDocument } from "./PriceQuoteListScreen.generated";

/** Everybody who asked what their medication would cost, the newest first. */
export function PriceQuoteListScreen() {
  const { t } = useTranslation("adminPriceQuotes");
  const { data, table } = useListQuery(PriceQuoteListDocument, {
    // The total is read from the aggregate and not from the rows. The query is repeated every
    // 30,000 ms, which is 30 seconds.
    getCount: ({ price_quote_aggregate }) => price_quote_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  // Until the first answer arrives, the table gets an empty list.
  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <PriceQuotesTable priceQuotes={data?.price_quotes ?? []} {...table} />
    </AdminListLayout>
  );
}
