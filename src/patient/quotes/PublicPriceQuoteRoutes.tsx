/** Comes with its own screen. */
export function PublicPriceQuoteRoutes() {
  return null;
}
