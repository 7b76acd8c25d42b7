/*
 * Shows the screen whose route is the current one, with a loader while its code is fetched, or
 * redirects to the request form when neither route matches. The screens are imported dynamically,
 * so their code can stay out of the first download.
 */
import { Suspense } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { Loader } from "@/kit/feedback/Loader";
import { createScreens } from "@/kit/late/createScreens";

const screens = createScreens([
  {
    route: "price-quote",
    load: async () => (await import("./PriceQuoteFormScreen/PriceQuoteFormScreen")).PriceQuoteFormScreen,
  },
  {
    route: "price-quote-by-id",
    load: async () => (await import("./PriceQuoteByIdScreen/PriceQuoteByIdScreen")).PriceQuoteByIdScreen,
  },
]);

/** Asking for a price, and reading it. */
export function PublicPriceQuoteRoutes() {
  const { t } = useTranslation("priceQuote");
  const { isCurrentRoute } = useLocalizedRoutes();
  const screen = screens.find(({ route }) => isCurrentRoute(route));

  // The warning travels in the navigation state, where PriceQuoteFormScreen picks it up through
  // useLocation.
  if (!screen) {
    // Some e-mail programs cut the end off a link.
    return <RouteRedirect to="price-quote" state={{ messages: { warning: t("priceQuoteById.notFound") } }} />;
  }
  // The key gives each route a Suspense boundary of its own, so a change of route shows the loader
  // and doesn't keep the previous screen up.
  return (
    <Suspense key={screen.route} fallback={<Loader />}>
      <screen.Screen />
    </Suspense>
  );
}
