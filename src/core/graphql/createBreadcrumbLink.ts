import { ApolloLink } from "@apollo/client/link";
import { tap } from "rxjs";
import { addBreadcrumb } from "../errorReporting/addBreadcrumb";
import type { GraphqlOperationContext } from "./GraphqlOperationContext";

/** Leaves a trace of each operation for error reports, without its variables and credentials. */
export function createBreadcrumbLink(): ApolloLink {
  return new ApolloLink((operation, forward) => {
    const { headers = {} } = operation.getContext() as GraphqlOperationContext;
    const { authorization: _, ...harmlessHeaders } = headers;
    const record = (error?: unknown) =>
      addBreadcrumb({
        category: "graphql",
        level: error ? "error" : "info",
        message: `${operation.operationType} ${operation.operationName ?? "without a name"}`,
        data: { headers: harmlessHeaders, ...(error ? { error: String(error) } : {}) },
      });
    let isRecorded = false;
    return forward(operation).pipe(
      tap({
        next: ({ errors }) => {
          const error = errors?.map(({ message }) => message).join("; ");
          // A live query sends many results; one trace is enough.
          if (!isRecorded || error) record(error);
          isRecorded = true;
        },
        error: record,
      }),
    );
  });
}
