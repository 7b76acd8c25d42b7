import { getApolloContext } from "@apollo/client/react";
import { type ReactNode, useContext, useEffect, useState } from "react";
import { useAuth } from "../session/useAuth";
import { useTenant } from "../tenant/useTenant";
import { GraphqlClientHolder, loadClientModule } from "./GraphqlClientHolder";

/**
 * Gives the screens the GraphQL client of the active tenant. A new one begins with an empty cache and opens a socket
 * of its own, so it is made only when the tenant or its record really changes, or when somebody else signs in without
 * a reload: the cache still holds what the person before them saw.
 */
export function GraphqlProvider({ children }: { children: ReactNode }) {
  const { activeTenant, activeTenantConfig } = useTenant();
  const { authState, isUserAnonymous } = useAuth();
  const ApolloContext = getApolloContext();

  const [held, setHeld] = useState<{ person: string; identity: string; holder: GraphqlClientHolder }>();
  // Whoever signs out leaves no other person behind.
  const person = authState.status === "in" ? authState.user.uid : (held?.person ?? "");
  const identity = JSON.stringify([person, activeTenant, activeTenantConfig]);
  if (held?.identity !== identity) {
    setHeld({ person, identity, holder: new GraphqlClientHolder(activeTenant, activeTenantConfig) });
  }
  useEffect(() => () => held?.holder.stop(), [held]);

  useEffect(() => {
    // The pages of people who have an account need it at once; those of visitors do without until they send something.
    // A failure meets them there.
    if (!isUserAnonymous) void loadClientModule();
  }, [isUserAnonymous]);

  if (!held) return null;
  return <ApolloContext.Provider value={held.holder}>{children}</ApolloContext.Provider>;
}

/** Empties the cache and lets open queries ask again; does nothing while no screen has used the client. */
export function useGraphqlReset() {
  const holder = useContext(getApolloContext()) as GraphqlClientHolder;
  return () => holder.reset();
}
