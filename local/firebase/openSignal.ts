import { randomUUID } from "node:crypto";
import type { WebSocket } from "ws";
import type { BackEnd } from "../backEnd";
import { type Answer, type Call, type Door, openDoor, openSockets, Refusal } from "../door";
import { LongPoll } from "./LongPoll";
import { type SignalMessage, SignalSession } from "./SignalSession";

/** How long a page without websocket may stay silent before it counts as gone. */
const longestSilence = 60_000;

interface PollingPage {
  /** Its websocket, while the page tries whether that one is any good. */
  next?: (message: unknown) => void;
  poll: LongPoll;
  session: SignalSession;
  timer: NodeJS.Timeout;
}

/**
 * Tells open pages that their claims have changed: `metadata/<uid>/refreshTime` of the Realtime Database, readable by
 * that user alone and never written from outside. Speaks as much of its protocol as this needs.
 */
export async function openSignal({
  ports,
  traffic,
  signIn,
}: Pick<BackEnd, "ports" | "traffic" | "signIn">): Promise<Door> {
  const pages = new Map<string, PollingPage>();

  const door = await openDoor("signal", ports.signal, traffic, async (call) => {
    if (call.path !== "/.lp") throw new Refusal(404, "not-found", "Nothing but the signal is here");
    return { headers: { "content-type": "text/javascript" }, ...(await answerPoll(call)) };
  });
  ports.signal = door.port;

  async function answerPoll({ query }: Call): Promise<Answer> {
    if (query.has("start")) return { body: startPolling(query.get("cb") ?? "") };
    const page = pages.get(query.get("id") ?? "");
    // The hidden frame that would tell of the page's end.
    if (query.has("dframe")) return { body: "<!doctype html>", headers: { "content-type": "text/html" } };
    if (!page) return { body: `pLPCommand("close");` };
    page.timer.refresh();
    const body = await page.poll.poll(query);
    if (page.poll.isClosed) pages.delete(page.poll.id);
    return { body };
  }

  function startPolling(callback: string) {
    const poll = new LongPoll(callback.replace(/\D/g, ""), (message) => {
      if (message.t === "c" && message.d.t === "n") endPolling(page);
      else session.receive(message);
    });
    const session = new SignalSession(signIn, (message) => poll.send(message));
    const end = () => {
      pages.delete(poll.id);
      if (!poll.isClosed) session.end();
    };
    const page: PollingPage = { poll, session, timer: setTimeout(end, longestSilence).unref() };
    pages.set(poll.id, page);
    session.greet(poll.id);
    return poll.start();
  }

  function serveSocket(socket: WebSocket, earlierId: string | null) {
    const send = (message: unknown) => socket.send(JSON.stringify(message));
    const earlier = pages.get(earlierId ?? "");
    const session = earlier?.session ?? new SignalSession(signIn, send);
    socket.on("close", () => {
      // A page that has not moved here yet goes on polling.
      if (session.send === send) session.end();
    });
    socket.on("error", () => socket.terminate());
    socket.on("message", (data) => {
      try {
        const message: SignalMessage = JSON.parse(String(data));
        if (message.t === "c" && message.d.t === "p") send({ t: "c", d: { t: "o", d: {} } });
        session.receive(message);
      } catch {
        // No page says such things; what is thrown here would end the whole pharmacy.
        socket.terminate();
      }
    });
    if (earlier) {
      earlier.next = send;
      send({ t: "c", d: { t: "a", d: {} } });
    } else {
      session.greet(randomUUID());
    }
  }

  /** The page has sent its last message this way: what follows goes over its websocket. */
  function endPolling({ session, poll, next }: PollingPage) {
    session.send({ t: "c", d: { t: "n", d: {} } });
    if (next) session.send = next;
    poll.close();
  }

  const sockets = openSockets(door, { path: "/.ws" });
  sockets.on("connection", (socket, request) =>
    serveSocket(socket, new URL(request.url ?? "", "http://localhost").searchParams.get("s")),
  );
  return {
    ...door,
    close: async () => {
      for (const socket of sockets.clients) socket.terminate();
      for (const { session, timer } of pages.values()) {
        clearTimeout(timer);
        session.end();
      }
      await door.close();
    },
  };
}
