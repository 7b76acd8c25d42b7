/*
 * Runs the socket client against a real websocket server on this machine and breaks the connection
 * in one way after another. The server answers each subscription with the token its latest
 * connection brought, so a new number in `received` proves both that the query went on and that
 * the credentials were asked for again.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { buildSchema } from "graphql";
import { useServer } from "graphql-ws/use/ws";
import { expect, test, vi } from "vitest";
import { WebSocket, WebSocketServer } from "ws";
import { createRestartableSocketClient } from "./createRestartableSocketClient";

vi.stubGlobal("WebSocket", WebSocket);
// Pauses grow from a second: the test does not wait for them.
const realSetTimeout = setTimeout;
// Shortens the client's pauses before a retry, and also its 5,000 ms of allowed silence and its
// 3,000 ms before an idle connection closes. The 10,000 ms wait for an acknowledgement stays as it
// is.
vi.stubGlobal("setTimeout", (run: () => void, pause = 0) =>
  realSetTimeout(run, pause >= 700 && pause < 9000 ? 5 : pause),
);

test("a live query goes on after a restart and after any closure, with the credentials of that moment", async () => {
  const http = createServer();
  const sockets = new WebSocketServer({ server: http });
  const tokens: unknown[] = [];
  const closures: number[] = [];
  sockets.on("connection", (socket) => socket.on("close", (code) => closures.push(code)));
  useServer(
    {
      connectionInitWaitTimeout: 20_000,
      schema: buildSchema("type Query { token: String } type Subscription { token: String }"),
      onConnect: ({ connectionParams }) => {
        tokens.push(connectionParams?.token);
      },
      subscribe: async function* () {
        yield { data: { token: tokens.at(-1) } };
        // Never settles, so the subscription stays open until its connection ends.
        await new Promise(() => {});
      } as never,
    },
    sockets,
  );
  await new Promise<void>((resolve) => http.listen(0, "127.0.0.1", resolve));

  let token = 1;
  const received: unknown[] = [];
  const failures: unknown[] = [];
  const { client, restart, check } = createRestartableSocketClient({
    url: `ws://127.0.0.1:${(http.address() as AddressInfo).port}`,
    connectionParams: async () => ({ token }),
  });
  const stop = client.subscribe<{ token: number }>(
    { query: "subscription { token }" },
    { next: ({ data }) => received.push(data?.token), error: (error) => failures.push(error), complete: () => {} },
  );
  const expectToken = (expected: number) => expect.poll(() => received.at(-1)).toBe(expected);

  await expectToken(1);
  token = 2;
  restart();
  await expectToken(2);
  expect(closures).toEqual([4205]);
  for (const code of [1000, 1011, 4400, 4401, 4403, 4500]) {
    // A new number for each code, 3 to 8, keeps an answer from an earlier connection from passing
    // for the new one.
    token += 1;
    for (const socket of sockets.clients) socket.close(code, "Closed by the server");
    await expectToken(token);
  }
  token += 1;
  // The line dies without a word.
  for (const socket of sockets.clients) socket.pause();
  check();
  await expectToken(token);
  expect(failures).toEqual([]);
  stop();
  // While paused, a socket doesn't notice its end and would stay among `clients`.
  for (const socket of sockets.clients) socket.resume();
  await expect.poll(() => sockets.clients.size).toBe(0);
  http.close();
});
