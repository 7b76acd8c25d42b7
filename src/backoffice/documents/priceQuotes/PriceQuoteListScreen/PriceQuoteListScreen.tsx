import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { Pagination } from "@/kit/table/Pagination";
import { PriceQuotesTable } from "../PriceQuotesTable";
import { PriceQuoteListDocument } from "./PriceQuoteListScreen.generated";

/** Everybody who asked what their medication would cost, the newest first. */
export function PriceQuoteListScreen() {
  const { t } = useTranslation("adminPriceQuotes");
  usePageTitle(t("title"));
  const { data, loading, pagination } = useListQuery(PriceQuoteListDocument, {
    getCount: ({ price_quote_aggregate }) => price_quote_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  return (
    <AdminPageLayout title={t("title")} actions={<Pagination {...pagination} />}>
      {data ? <PriceQuotesTable priceQuotes={data.price_quotes} loading={loading} /> : <Loader />}
      <Pagination {...pagination} />
    </AdminPageLayout>
  );
}
