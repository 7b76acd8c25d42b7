import type { ApolloClient } from "@apollo/client";
import { use } from "react";
import type { CompleteTenantConfig } from "../config/runtimeConfig";

let clientModule: Promise<typeof import("./createGraphqlClient")> | undefined;

export function loadClientModule() {
  clientModule ??= import("./createGraphqlClient");
  return clientModule;
}

/**
 * Stands in the context where the hooks of the GraphQL library look for their client, and makes it when a screen first
 * asks: that screen waits like for any code that loads late. Pages without data never load the library.
 */
export class GraphqlClientHolder {
  private made?: ApolloClient;

  constructor(
    private readonly tenant: string,
    private readonly config: CompleteTenantConfig,
  ) {}

  get client(): ApolloClient {
    this.made ??= use(loadClientModule()).createGraphqlClient(this.tenant, this.config).graphqlClient;
    return this.made;
  }

  async reset() {
    await this.made?.resetStore();
  }
}
