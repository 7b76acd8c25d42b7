import { Suspense } from "react";
import { lazyWithForceRefresh } from "@/core/lazyWithForceRefresh";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { Loader } from "@/kit/feedback/Loader";

const PriceQuoteFormScreen = lazyWithForceRefresh(
  async () => (await import("./PriceQuoteFormScreen/PriceQuoteFormScreen")).PriceQuoteFormScreen,
);
const PriceQuoteByIdScreen = lazyWithForceRefresh(
  async () => (await import("./PriceQuoteByIdScreen/PriceQuoteByIdScreen")).PriceQuoteByIdScreen,
);

/** Asking for a price, and reading it. */
export function PublicPriceQuoteRoutes() {
  const { isCurrentRoute } = useLocalizedRoutes();

  return (
    <Suspense fallback={<Loader />}>
      {isCurrentRoute("price-quote") && <PriceQuoteFormScreen />}
      {isCurrentRoute("price-quote-by-id") && <PriceQuoteByIdScreen />}
    </Suspense>
  );
}
