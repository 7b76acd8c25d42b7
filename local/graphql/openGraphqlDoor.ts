/*
 * Answers GraphQL at one path in two ways: a POST gets a single answer, while a websocket carries
 * queries, mutations and subscriptions. Either way the request becomes an Operation that runs for
 * the identified caller, and what goes wrong on the way is answered as a GraphQL error. A socket
 * gets its Connection when the client connects; onSubscribe then pairs it with the Operation in
 * the context value, from which execute and subscribe take both.
 */
import { type ExecutionResult, parse } from "graphql";
import { GRAPHQL_TRANSPORT_WS_PROTOCOL } from "graphql-ws";
import { useServer as serveSockets } from "graphql-ws/use/ws";
import type { WebSocketServer } from "ws";
import type { BackEnd } from "../backEnd";
import { type Answer, type Call, type Door, openDoor, openSockets } from "../door";
import { Connection } from "./Connection";
import { identifyCaller } from "./identifyCaller";
import { Operation, type OperationRequest, schema } from "./Operation";
import { OperationRefusal, toOperationRefusal } from "./OperationRefusal";
import { watchOperation } from "./watchOperation";

const path = "/v1/graphql";

/** The GraphQL API of the tenant: documents over HTTP, live queries over a websocket of the same path. */
export async function openGraphqlDoor(backEnd: BackEnd): Promise<Door> {
  const door = await openDoor("graphql", backEnd.ports.graphql, backEnd.traffic, (call) => answerCall(backEnd, call));
  // Keeps the port that the door reports, so that later readers of backEnd.ports see the one in
  // use.
  backEnd.ports.graphql = door.port;
  const sockets = openSockets(door, {
    path,
    handleProtocols: (offered) => offered.has(GRAPHQL_TRANSPORT_WS_PROTOCOL) && GRAPHQL_TRANSPORT_WS_PROTOCOL,
  });
  serveSubscriptions(backEnd, sockets);
  return {
    ...door,
    close: async () => {
      // Live sockets are cut first, so that none is still open while the door closes.
      for (const socket of sockets.clients) socket.terminate();
      await door.close();
    },
  };
}

async function answerCall(backEnd: BackEnd, call: Call): Promise<Answer> {
  if (call.path !== path || call.method !== "POST") return { status: 404, body: { error: "resource does not exist" } };
  const headers = { "content-type": "application/json; charset=utf-8" };
  try {
    const caller = await identifyCaller(backEnd, call.headers);
    const operation = new Operation(call.json<OperationRequest & Record<string, unknown>>());
    if (operation.kind === "subscription")
      throw new OperationRefusal("validation-failed", "Subscriptions need a websocket");
    // The operation yields JSON text, which goes into the body as it is; execute below parses the
    // same text because graphql-ws serializes results itself.
    return { headers, body: `{"data":${await operation.run(backEnd, caller)}}` };
  } catch (error) {
    return { headers, body: { errors: [toOperationRefusal(error)] } };
  }
}

interface Subscription {
  operation: Operation;
  connection: Connection;
}

function serveSubscriptions(backEnd: BackEnd, sockets: WebSocketServer) {
  serveSockets<{ headers?: Record<string, string> }, { connection: Connection }>(
    {
      connectionInitWaitTimeout: 10_000,
      onConnect: ({ connectionParams, extra }) => {
        extra.connection = new Connection(backEnd, connectionParams?.headers ?? {});
      },
      // A socket can close before onConnect has run, and then there is no connection to close.
      onClose: ({ extra }) => extra.connection?.close(),
      onSubscribe: async ({ connectionParams, extra }, _id, payload) => {
        const { headers = {} } = connectionParams ?? {};
        // Recorded before the try, so operations that are refused below show in the traffic too.
        backEnd.traffic.record({ door: "graphql", method: "SUBSCRIBE", path, headers, body: JSON.stringify(payload) });
        try {
          const connection = extra.connection!;
          const caller = await connection.identify();
          const operation = new Operation(payload);
          // What the caller may not read is refused now, not with the first answer.
          if (operation.kind !== "mutation") operation.listStatements(caller);
          const contextValue: Subscription = { operation, connection };
          const { operationName, variables: variableValues } = payload;
          return {
            schema,
            document: parse(payload.query),
            operationName,
            variableValues,
            contextValue,
          };
        } catch (error) {
          return [toOperationRefusal(error)];
        }
      },
      execute: async ({ contextValue }) => {
        const { operation, connection } = contextValue as Subscription;
        // The caller is identified anew for the run, not carried over from onSubscribe.
        return { data: JSON.parse(await operation.run(backEnd, await connection.identify())) };
      },
      subscribe: ({ contextValue }) => answerAgainAndAgain(backEnd, contextValue as Subscription),
    },
    sockets,
  );
}

function answerAgainAndAgain(
  backEnd: BackEnd,
  { operation, connection }: Subscription,
): AsyncGenerator<ExecutionResult> {
  const answers = watchOperation(backEnd, connection, operation);
  const results = {
    // A failed step becomes a result with errors and without `done`, so the consumer gets it as
    // one more answer instead of an exception.
    next: async (): Promise<IteratorResult<ExecutionResult>> => {
      try {
        const { value, done } = await answers.next();
        return done ? { value: undefined, done } : { value: { data: JSON.parse(value) } };
      } catch (error) {
        return { value: { errors: [toOperationRefusal(error)] } };
      }
    },
    // Hands the end of the subscription on to the watcher, which would otherwise not learn that
    // nobody listens any more.
    return: () => answers.return!(),
    [Symbol.asyncIterator]: () => results,
  };
  return results as never;
}
