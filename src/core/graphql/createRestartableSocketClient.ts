import type { FormattedExecutionResult } from "graphql";
import { type Client, createClient, type Sink, type SubscribePayload } from "graphql-ws";
import { sleep } from "../utilities/sleep";
import { liveLine } from "./liveLine";

interface SocketSettings {
  url: string;
  /** Asked at every connection. */
  connectionParams: () => Promise<Record<string, unknown>>;
  webSocketImpl?: unknown;
}

interface RestartableSocketClient {
  client: Pick<Client, "subscribe">;
  /** Connects anew, with the credentials of that moment; what was subscribed goes on. */
  restart: () => void;
  /** Finds out at once whether the line still lives. One can die without closing, and nothing more comes by it. */
  check: () => void;
}

const restartCode = 4205;
const pauseBetweenChecks = 30_000;
const longestSilence = 5_000;

export function createRestartableSocketClient(settings: SocketSettings): RestartableSocketClient {
  let socket: WebSocket | undefined;
  let isRestarting = false;
  let silence: ReturnType<typeof setTimeout> | undefined;

  const restart = () => {
    // One that is not open yet asks for the credentials once it is.
    if (socket?.readyState !== WebSocket.OPEN) return;
    isRestarting = true;
    socket.close(restartCode, "Client Restart");
  };

  const awaitAnswer = () => {
    clearTimeout(silence);
    silence = setTimeout(() => client.terminate(), longestSilence);
  };
  const check = () => {
    if (!liveLine.isOpen || socket?.readyState !== WebSocket.OPEN) return;
    socket.send(JSON.stringify({ type: "ping" }));
    awaitAnswer();
  };

  const client = createClient({
    ...settings,
    keepAlive: pauseBetweenChecks,
    connectionAckWaitTimeout: 10_000,
    // A live query whose variables change ends before the next begins: they share the connection.
    lazyCloseTimeout: 3_000,
    shouldRetry: () => true,
    retryAttempts: Number.POSITIVE_INFINITY,
    retryWait: async (retries) => {
      const isOwnDoing = isRestarting;
      isRestarting = false;
      if (!isOwnDoing) await sleep(getPause(retries));
    },
    on: {
      opened: (opened) => {
        socket = opened as WebSocket;
      },
      connected: () => {
        liveLine.isOpen = true;
      },
      closed: () => {
        liveLine.isOpen = false;
        clearTimeout(silence);
      },
      ping: (isReceived) => {
        if (!isReceived) awaitAnswer();
      },
      pong: (isReceived) => {
        if (isReceived) clearTimeout(silence);
      },
    },
  });
  return { client: { subscribe: (payload, sink) => subscribeForever(client, payload, sink) }, restart, check };
}

/** The library gives up for good at some codes; a server that comes back, or new credentials, may heal any of them. */
function subscribeForever<Data, Extensions>(
  client: Client,
  payload: SubscribePayload,
  sink: Sink<FormattedExecutionResult<Data, Extensions>>,
) {
  let attempts = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stop: () => void;
  let isStopped = false;
  const start = () => {
    stop = client.subscribe<Data, Extensions>(payload, {
      next: (result) => {
        attempts = 0;
        sink.next(result as never);
      },
      complete: () => sink.complete(),
      error: (error) => {
        if (isStopped) return;
        if (!isClosure(error)) return sink.error(error);
        // Lets go of the connection that the failed attempt still counts as its own.
        stop();
        timer = setTimeout(start, getPause(attempts));
        attempts += 1;
      },
    });
  };
  start();
  return () => {
    isStopped = true;
    clearTimeout(timer);
    stop();
  };
}

function isClosure(error: unknown) {
  return typeof error === "object" && error !== null && "code" in error && "reason" in error;
}

/** Grows from one second to half a minute, with some chance in it so that not all pages come back at once. */
function getPause(attempts: number) {
  return Math.min(1_000 * 2 ** attempts, 30_000) * (0.75 + Math.random() / 2);
}
