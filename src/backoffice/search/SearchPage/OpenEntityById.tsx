/*
 * Turns a displayed id and a kind into a redirect to the record's page. An effect parses the id,
 * runs the lookup that findPage holds for the kind and stores the outcome in one state object. The
 * render reads it: an undefined page means still looking, null means not found, and a page leads
 * to Navigate. A failed lookup is thrown while rendering, because an error boundary doesn't catch
 * what is thrown in a promise.
 */
import type { ApolloClient } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Navigate } from "react-router-dom";
import { fillPath, type PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { formatFaxId, formatOrderId, formatPriceQuoteId, parseDisplayId } from "@/domain/displayIds";
import {
  GetFaxByIdDocument,
  GetOrderByIdDocument,
  GetPatientByIdDocument,
  GetPriceQuoteByIdDocument,
} from "./SearchPage.generated";
import type { EntityKind } from "./searchQueryFormat";

/** No record has a higher number, and the back end would refuse to look for one. */
const highestId = 2 ** 31 - 1;

/** Goes to the page of a record, or says that there is none. */
export function OpenEntityById({ entityId, kind }: { entityId: string; kind: EntityKind }) {
  const { t } = useTranslation("adminCommon");
  const client = useApolloClient();
  const { getRouteByName } = useLocalizedRoutes();
  /** The page is null when there is no such record. */
  const [{ page, error }, setAnswer] = useState<{ page?: RecordPage | null; error?: unknown }>({});

  useEffect(() => {
    const id = parseDisplayId(entityId);
    // A number above 2147483647 counts as not found without a request. As the function is async,
    // an exception thrown on the way to the query also ends in the failure handler.
    const find = async () => (id > highestId ? undefined : findPage[kind](client, id));
    // The lookup's undefined has to become null here, or the page would go on saying that it is
    // opening the record.
    find().then(
      (found) => setAnswer({ page: found ?? null }),
      (failure) => setAnswer({ error: failure }),
    );
  }, [client, entityId, kind]);

  // Nobody knows yet whether there is such a record.
  if (error) throw error;

  // Replacing the history entry keeps the back button from landing here and being sent forward
  // again.
  if (page) return <Navigate to={fillPath(getRouteByName(page.route).path, page.params)} replace />;
  const type = t(`open.type.${kind}`);
  return (
    <p role="status">
      {page === null
        ? t("open.notFound", { type, id: entityId })
        : t("open.opening", { type: type.toLowerCase(), id: entityId })}
    </p>
  );
}

interface RecordPage {
  route: RouteName;
  params: PathParameters;
}

/**
 * The Record type makes a new EntityKind a type error until it has its lookup. Each lookup gives
 * undefined for a record that doesn't exist and rejects if the query fails.
 */
const findPage: Record<EntityKind, (client: ApolloClient, id: number) => Promise<RecordPage | undefined>> = {
  patient: async (client, id) => {
    const { data } = await client.query({ query: GetPatientByIdDocument, variables: { id } });
    // A client's page is addressed by uid, not by number, so the uid has to come from the answer;
    // the other kinds format the id they were given. An empty list makes the result undefined.
    return data?.patient[0] && { route: "admin-single-client", params: { uid: data.patient[0].uid } };
  },
  order: async (client, id) => {
    const { data } = await client.query({ query: GetOrderByIdDocument, variables: { id } });
    return data?.order_by_pk ? { route: "admin-single-order", params: { id: formatOrderId(id) } } : undefined;
  },
  fax: async (client, id) => {
    const { data } = await client.query({ query: GetFaxByIdDocument, variables: { id } });
    return data?.fax_by_pk ? { route: "admin-single-fax", params: { id: formatFaxId(id) } } : undefined;
  },
  priceQuote: async (client, id) => {
    const { data } = await client.query({ query: GetPriceQuoteByIdDocument, variables: { id } });
    return data?.price_quote_by_pk
      ? { route: "admin-single-price-quote", params: { id: formatPriceQuoteId(id) } }
      : undefined;
  },
};
