/*
 * Wires one client whose links run in order: credentials, rejected tokens, traces, then a split by
 * operation type. Subscriptions go to the socket; everything else passes debouncing and the
 * handling of lost answers before HTTP. Token changes and refusals restart the socket, which reads
 * its credentials anew when it connects. The caller has to call `stop` once the client is
 * replaced, or its listeners on the page and on sign-in stay.
 */
import { ApolloClient, ApolloLink, HttpLink, InMemoryCache } from "@apollo/client";
import { SetContextLink } from "@apollo/client/link/context";
import { GraphQLWsLink } from "@apollo/client/link/subscriptions";
import { onIdTokenChanged } from "firebase/auth";
import type { Client } from "graphql-ws";
import { buildConfig } from "../config/buildConfig";
import type { CompleteTenantConfig } from "../config/runtimeConfig";
import { reportError } from "../errorReporting/reportError";
import { getCurrentIdToken } from "../firebase/getCurrentIdToken";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { renewIdToken } from "../firebase/renewIdToken";
import { isPageEnding } from "../pageEnd";
import { createBreadcrumbLink } from "./createBreadcrumbLink";
import { createDebounceLink } from "./createDebounceLink";
import { createLostAnswerLink } from "./createLostAnswerLink";
import { createRejectedTokenLink } from "./createRejectedTokenLink";
import { createRestartableSocketClient } from "./createRestartableSocketClient";
import type { GraphqlOperationContext } from "./GraphqlOperationContext";
import { identifyObject } from "./identifyObject";

/** The way to one tenant's data: queries and mutations over HTTP, live queries over a websocket. */
export function createGraphqlClient(tenant: string, { apiBaseUrl, apiWsBaseUrl }: CompleteTenantConfig) {
  const { apiGraphqlPath } = buildConfig.graphql;
  const getCredentials = (token: string) => ({ authorization: `Bearer ${token}`, "x-orpix-tenant-id": tenant });

  const {
    client: socketClient,
    restart,
    check,
  } = createRestartableSocketClient({
    url: `${apiWsBaseUrl}/${apiGraphqlPath}`,
    // A function, not a fixed value, so that a connection after a restart carries the current
    // token instead of the one from the first connect.
    connectionParams: async () => {
      const token = await getCurrentIdToken();
      return { headers: token ? getCredentials(token) : { "x-hasura-role": "anonymous" } };
    },
  });
  // An open socket keeps the credentials it began with; a new token or another person needs a new
  // connection.
  const stopFollowing = onIdTokenChanged(getFirebaseAuth(), restart);
  // The event also fires when the page goes out of view; the check is skipped then.
  const checkInView = () => document.hidden || check();
  window.addEventListener("online", check);
  document.addEventListener("visibilitychange", checkInView);
  const stop = () => {
    stopFollowing();
    window.removeEventListener("online", check);
    document.removeEventListener("visibilitychange", checkInView);
  };
  const handleRejection = (code: string) => {
    // The renewed token arrives later and restarts the socket once more through
    // `onIdTokenChanged`.
    if (code === "invalid-jwt") renewIdToken();
    restart();
  };

  const authentication = new SetContextLink(async (context) => {
    // A token in the operation's context comes first; the session's is fetched just when that is
    // undefined. Credentials are spread last, so they replace equally named headers.
    const { headers, token = await getCurrentIdToken() } = context as GraphqlOperationContext;
    return token ? { headers: { ...headers, ...getCredentials(token) } } : {};
  });

  const graphqlClient = new ApolloClient({
    cache: new InMemoryCache({ dataIdFromObject: identifyObject }),
    link: ApolloLink.from([
      authentication,
      createRejectedTokenLink(handleRejection),
      createBreadcrumbLink(),
      ApolloLink.split(
        ({ operationType }) => operationType === "subscription",
        new GraphQLWsLink(socketClient as Client),
        ApolloLink.from([
          createDebounceLink(),
          createLostAnswerLink(() => void graphqlClient.refetchObservableQueries().catch(reportError)),
          new HttpLink({ uri: `${apiBaseUrl}/${apiGraphqlPath}`, fetch: fetchToTheEnd }),
        ]),
      ),
    ]),
    defaultOptions: { watchQuery: { fetchPolicy: "cache-and-network" } },
  });
  return { graphqlClient, stop };
}

/**
 * `keepalive` lets a request that starts while the page is ending outlive it.
 */
const fetchToTheEnd: typeof fetch = (address, options) => fetch(address, { ...options, keepalive: isPageEnding() });
