import type { ApolloClient } from "@apollo/client";
import type { CompleteTenantConfig } from "../config/runtimeConfig";

type ClientModule = typeof import("./createGraphqlClient");

let loading: Promise<void> | undefined;
let loaded: ClientModule | undefined;
let failure: unknown;

/** Asked again after a failure it tries again: the network may be back. */
export function loadClientModule() {
  if (failure) {
    failure = undefined;
    loading = undefined;
  }
  loading ??= import("./createGraphqlClient").then(
    (module) => {
      loaded = module;
    },
    (error) => {
      failure = error;
    },
  );
  return loading;
}

/**
 * Stands in the context where the hooks of the GraphQL library look for their client, and makes it when a screen first
 * asks: that screen waits like for any code that loads late. Pages without data never load the library.
 */
export class GraphqlClientHolder {
  private made?: ReturnType<ClientModule["createGraphqlClient"]>;

  constructor(
    private readonly tenant: string,
    private readonly config: CompleteTenantConfig,
  ) {}

  get client(): ApolloClient {
    if (failure) throw failure;
    // React's way to let a component wait that cannot know beforehand whether it has to.
    if (!loaded) throw loadClientModule();
    this.made ??= loaded.createGraphqlClient(this.tenant, this.config);
    return this.made.graphqlClient;
  }

  async reset() {
    await this.made?.graphqlClient.resetStore();
  }

  /** For a client whose place another one has taken. */
  stop() {
    this.made?.stop();
  }
}
