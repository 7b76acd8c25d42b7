import type { ApolloClient } from "@apollo/client";
import { getApolloContext } from "@apollo/client/react";
import { useContext } from "react";
import { type GraphqlClientHolder, loadClientModule } from "./GraphqlClientHolder";

/** Returns the way to the client for questions asked outside of drawing. It loads the library when first called. */
export function useGraphqlClient(): () => Promise<ApolloClient> {
  const holder = useContext(getApolloContext()) as GraphqlClientHolder;
  return async () => {
    await loadClientModule();
    return holder.client;
  };
}
