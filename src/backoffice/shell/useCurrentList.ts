import { useQuery } from "@apollo/client/react";
import { matchPath, useLocation } from "react-router-dom";
import { readPath } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { parseDisplayId } from "@/domain/displayIds";
import { GetFaxDirectionDocument } from "./AdminSidebar.generated";

/** Where the records of a kind are listed. */
const lists: [record: RouteName, list: RouteName][] = [
  ["admin-single-client", "admin-clients"],
  ["admin-single-order", "admin-ops-manager-orders"],
  ["admin-single-prescription-renewal", "admin-ops-manager-prescription-renewal-requests"],
  ["admin-single-price-quote", "admin-price-quotes"],
];

/** The address of the list in front, or of the one that the record in front belongs to. */
export function useCurrentList() {
  const { pathname, search } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();
  const getPath = (name: RouteName) => getRouteByName(name).path;
  const findRecord = (name: RouteName) => matchPath(`${getPath(name)}/*`, pathname);

  // Received and sent faxes have lists of their own; the page of the fax knows which it is.
  const faxId = parseDisplayId(readPath(getPath("admin-single-fax"), pathname)?.id ?? "");
  const { data } = useQuery(GetFaxDirectionDocument, {
    variables: { id: faxId ?? 0 },
    skip: !faxId,
    fetchPolicy: "cache-only",
  });
  const fax = data?.fax_by_pk;
  if (fax) return `${getPath("admin-faxes")}?v=${fax.direction.toLowerCase()}`;

  const record = lists.find(([name]) => findRecord(name));
  if (record) return getPath(record[1]);
  const view = new URLSearchParams(search).get("v");
  return view === null ? pathname : `${pathname}?v=${view}`;
}
