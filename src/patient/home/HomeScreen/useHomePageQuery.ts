import type { WatchQueryFetchPolicy } from "@apollo/client";
import { useApolloClient, useQuery } from "@apollo/client/react";
import { useEffect, useEffectEvent, useState } from "react";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { HomePageDocument } from "./HomePage.generated";

let isAskedAhead = false;

/** What the home page shows of the patient. */
export function useHomePageQuery(uid: string) {
  const [fetchPolicy] = useState<WatchQueryFetchPolicy>(isAskedAhead ? "cache-first" : "cache-and-network");
  useEffect(() => {
    isAskedAhead = false;
  }, []);
  return useQuery(HomePageDocument, { variables: { uid }, fetchPolicy });
}

/** Asks for it while the shell still waits for the patient's record, so that the two don't come one after the other. */
export function useHomePageAhead(uid: string) {
  const client = useApolloClient();
  const isHome = useLocalizedRoutes().isCurrentRoute("home");

  const ask = useEffectEvent(() => {
    if (!isHome) return;
    isAskedAhead = true;
    // A failure is told when the page itself asks.
    client.query({ query: HomePageDocument, variables: { uid }, fetchPolicy: "network-only" }).catch(() => {});
  });
  useEffect(() => {
    ask();
    return () => {
      isAskedAhead = false;
    };
  }, []);
}
