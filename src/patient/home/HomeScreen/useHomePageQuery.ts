import { useApolloClient, useQuery } from "@apollo/client/react";
import { useEffect, useEffectEvent } from "react";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { askAhead, forgetAhead, useAskedAheadPolicy } from "@/kit/data/askedAhead";
import { HomePageDocument } from "./HomePage.generated";

/** What the home page shows of the patient. */
export function useHomePageQuery(uid: string) {
  return useQuery(HomePageDocument, { variables: { uid }, fetchPolicy: useAskedAheadPolicy(HomePageDocument) });
}

/** Asks for it while the shell still waits for the patient's record, so that the two don't come one after the other. */
export function useHomePageAhead(uid: string) {
  const client = useApolloClient();
  const isHome = useLocalizedRoutes().isCurrentRoute("home");

  const ask = useEffectEvent(() => {
    if (isHome) askAhead(client, HomePageDocument, { uid });
  });
  useEffect(() => {
    ask();
    return () => forgetAhead(HomePageDocument);
  }, []);
}
