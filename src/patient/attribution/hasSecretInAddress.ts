import { getRouteByPath } from "@/core/routes/getRouteByPath";

/** Links in e-mails carry what signs a person in, lets them choose a password, or opens their price quote. */
export function hasSecretInAddress({ pathname, search }: { pathname: string; search: string }) {
  const query = new URLSearchParams(search);
  const route = getRouteByPath(pathname, "en") ?? getRouteByPath(pathname, "fr");
  return query.has("token") || query.has("oobCode") || route?.name === "price-quote-by-id";
}
