import { type WebSocket, WebSocketServer } from "ws";
import type { BackEnd } from "../backEnd";
import { type Door, openDoor, Refusal } from "../door";

interface Request {
  r: number;
  a: string;
  b: { cred?: string; p?: string };
}

/**
 * Tells open pages that their claims have changed: `metadata/<uid>/refreshTime` of the Realtime Database, readable by
 * that user alone and never written from outside. Speaks as much of its websocket protocol as one listener needs.
 */
export async function openSignal(backEnd: Pick<BackEnd, "ports" | "traffic" | "signIn">): Promise<Door> {
  const door = await openDoor("signal", backEnd.ports.signal, backEnd.traffic, async () => {
    throw new Refusal(404, "not-found", "The signal is read over a websocket");
  });
  backEnd.ports.signal = door.port;
  const sockets = new WebSocketServer({ server: door.server, path: "/.ws" });
  sockets.on("connection", (socket) => serve(socket, backEnd));
  return {
    ...door,
    close: async () => {
      for (const socket of sockets.clients) socket.terminate();
      await door.close();
    },
  };
}

function serve(socket: WebSocket, { signIn }: Pick<BackEnd, "signIn">) {
  let uid: string | undefined;
  const listening = new Set<string>();
  const send = (type: "c" | "d", content: unknown) => socket.send(JSON.stringify({ t: type, d: content }));
  const push = (path: string, value: number | null) => send("d", { a: "d", b: { p: path, d: value } });
  const getOwner = (path: string) => path.match(/^metadata\/([^/]+)\/refreshTime$/)?.[1];

  const setUser = (next: string | undefined) => {
    uid = next;
    for (const path of listening) {
      if (getOwner(path) === uid) continue;
      listening.delete(path);
      send("d", { a: "c", b: { p: path } });
    }
  };

  const answer = async ({ a: action, b: body }: Request): Promise<string> => {
    const path = (body.p ?? "").replace(/^\//, "");
    switch (action) {
      case "auth": {
        const claims = await signIn.verifyIdToken(body.cred ?? "");
        setUser(claims?.uid);
        return claims ? "ok" : "invalid_token";
      }
      case "unauth":
        setUser(undefined);
        return "ok";
      case "q":
        if (!uid || getOwner(path) !== uid) return "permission_denied";
        listening.add(path);
        push(path, signIn.getClaimsSignal(uid) ?? null);
        return "ok";
      case "n":
        listening.delete(path);
        return "ok";
      case "s":
        return "ok";
      default:
        return "permission_denied";
    }
  };

  const stop = signIn.onClaimsSignal((changed, refreshTime) => {
    for (const path of listening) if (getOwner(path) === changed) push(path, refreshTime);
  });
  socket.on("close", stop);
  socket.on("error", () => socket.terminate());

  // One request after another: a listener sent right after the token must find its user known.
  let queue = Promise.resolve();
  socket.on("message", (data) => {
    const message = JSON.parse(String(data));
    if (message.t === "c") send("c", { t: "o", d: {} });
    if (message.t !== "d") return;
    queue = queue.then(async () => {
      const status = await answer(message.d);
      send("d", { r: message.d.r, b: { s: status, d: {} } });
    });
  });
  send("c", { t: "h", d: { ts: Date.now(), v: "5", h: "localhost", s: String(Math.random()).slice(2) } });
}
