import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { Loader } from "@/kit/feedback/Loader";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";

const PriceQuoteFormScreen = lazyWithForceRefresh(
  async () => (await import("./PriceQuoteFormScreen/PriceQuoteFormScreen")).PriceQuoteFormScreen,
);
const PriceQuoteByIdScreen = lazyWithForceRefresh(
  async () => (await import("./PriceQuoteByIdScreen/PriceQuoteByIdScreen")).PriceQuoteByIdScreen,
);

/** Asking for a price, and reading it. */
export function PublicPriceQuoteRoutes() {
  const { t } = useTranslation("priceQuote");
  const { isCurrentRoute } = useLocalizedRoutes();

  if (isCurrentRoute("price-quote-by-id"))
    return (
      <Suspense fallback={<Loader />}>
        <PriceQuoteByIdScreen />
      </Suspense>
    );
  if (isCurrentRoute("price-quote"))
    return (
      <Suspense fallback={<Loader />}>
        <PriceQuoteFormScreen />
      </Suspense>
    );
  // Some e-mail programs cut the end off a link.
  return <RouteRedirect to="price-quote" state={{ messages: { warning: t("priceQuoteById.notFound") } }} />;
}
