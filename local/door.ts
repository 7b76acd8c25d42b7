import {
  createServer,
  type IncomingHttpHeaders,
  type IncomingMessage,
  type Server,
  type ServerResponse,
} from "node:http";
import { setTimeout } from "node:timers/promises";
import { type ServerOptions, WebSocketServer } from "ws";
import { NoRoom } from "./diskRoom";
import { publicAddress } from "./ports";
import type { Traffic } from "./traffic";

export interface Call {
  method: string;
  /** The path as it came, without the query. */
  path: string;
  /** Its segments, decoded. */
  segments: string[];
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
  /** The body read as JSON whatever its label; an empty one gives `{}`. */
  json: <T = Record<string, unknown>>() => T;
}

export interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /** Text and bytes are sent as they are, anything else as JSON, nothing as 204. */
  body?: unknown;
}

/** An answer that a handler gives by throwing. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = code,
    readonly more: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

export interface Door {
  name: string;
  port: number;
  server: Server;
  close: () => Promise<void>;
}

/** Bytes that a body may have where a door says nothing else: room for the longest form, with all its free texts. */
const longestBody = 1_000_000;

const allowedHeaders = "authorization, x-orpix-tenant-id, accept-language, content-type, patient-uid";

/** Opens one port of the local back end on this machine only. */
export async function openDoor(
  name: string,
  port: number,
  traffic: Traffic,
  handle: (call: Call, request: IncomingMessage, response: ServerResponse) => Promise<Answer | undefined>,
  mostBytes = longestBody,
): Promise<Door> {
  // Connections stay open: one that closes by itself may meet a request that is on its way.
  const server = createServer({ keepAliveTimeout: 0 }, async (request, response) => {
    if (!isLetIn(name, request)) {
      response.writeHead(403, { "content-type": "text/plain" }).end("Only pages of the application itself may call");
      return;
    }
    const cors = corsHeaders(request);
    if (request.method === "OPTIONS") {
      response.writeHead(204, cors).end();
      return;
    }
    try {
      const call = await readCall(request, mostBytes);
      const disturbance = traffic.meet({
        door: name,
        method: call.method,
        path: request.url ?? "",
        headers: call.headers as Record<string, string>,
        body: call.body.length < 100_000 ? call.body.toString("utf8") : "",
      });
      if (typeof disturbance?.wait === "number") await setTimeout(disturbance.wait);
      else await disturbance?.wait;
      if (disturbance?.fail === 0) {
        request.socket.destroy();
        return;
      }
      const answer = disturbance?.fail
        ? {
            status: disturbance.fail,
            body: disturbance.body ?? { error: { code: "disturbed", message: "Asked to fail" } },
          }
        : await handle(call, request, response);
      await disturbance?.answerAfter;
      if (disturbance?.loseAnswer) {
        // Browsers send a request again by themselves when a connection in use ends before any answer has begun.
        response.writeHead(200, { "content-length": 1 }).flushHeaders();
        request.socket.destroySoon();
        return;
      }
      if (answer) send(response, answer, cors);
    } catch (error) {
      if (response.headersSent) {
        response.end();
        return;
      }
      // Nobody waits for the rest of a body that is refused.
      if (!request.complete) response.setHeader("connection", "close");
      const refusal = toRefusal(error);
      if (refusal.status >= 500) console.error(`[${name}] ${request.method} ${request.url}`, error);
      send(
        response,
        { status: refusal.status, body: { error: { code: refusal.code, message: refusal.message, ...refusal.more } } },
        cors,
      );
    }
  });
  await new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
  const address = server.address();
  return {
    name,
    port: typeof address === "object" && address ? address.port : port,
    server,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

function toRefusal(error: unknown) {
  if (error instanceof Refusal) return error;
  const { message, code } = error as Error & { code?: unknown };
  // Values that the database can't take, or that break one of its limits, are the caller's.
  if (/^2[23]...$/.test(String(code))) return new Refusal(400, "bad-input", message);
  return error instanceof NoRoom ? new Refusal(507, "no-room", message) : new Refusal(500, "internal", message);
}

async function readCall(request: IncomingMessage, mostBytes: number): Promise<Call> {
  const body = await readBody(request, mostBytes);
  const address = request.url ?? "/";
  if (!URL.canParse(address, "http://localhost")) throw badPath();
  const url = new URL(address, "http://localhost");
  return {
    method: request.method ?? "GET",
    path: url.pathname,
    segments: url.pathname.split("/").filter(Boolean).map(decodeSegment),
    query: url.searchParams,
    headers: request.headers,
    body,
    json: () => readJson(body),
  };
}

export function readJson<T>(bytes: Buffer): T {
  if (bytes.length === 0) return {} as T;
  try {
    return JSON.parse(bytes.toString("utf8")) ?? {};
  } catch {
    throw new Refusal(400, "bad-json", "The body is not JSON");
  }
}

async function readBody(request: IncomingMessage, mostBytes: number) {
  const chunks: Buffer[] = [];
  let length = 0;
  // The connection is still needed for the refusal.
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    length += chunk.length;
    if (length > mostBytes) throw new Refusal(413, "too-long", `The body has more than ${mostBytes} bytes`);
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

function decodeSegment(segment: string) {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw badPath();
  }
}

function badPath() {
  return new Refusal(400, "bad-path", "The path is not well written");
}

/** Where the application runs: in a browser, and in the shells of phones. */
const applicationOrigins = [publicAddress("app"), "capacitor://localhost", "https://localhost"];

/**
 * Tokens are not signed here, and codes lie open in the outbox: a page from anywhere else that happens to be open in
 * the same browser must not reach them, be it under a name of its own that leads to this machine, or as a file that
 * somebody has uploaded. The pages of the outside services have a door of their own.
 */
function isLetIn(door: string, { headers: { origin, host = "" } }: IncomingMessage) {
  if (!/^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host)) return false;
  if (origin === undefined || applicationOrigins.includes(origin)) return true;
  return door === "services" && origin === publicAddress("services");
}

/** Websockets beside the other calls of a door, open to the same pages. */
export function openSockets({ name, server }: Door, options: ServerOptions) {
  const verifyClient = ({ req }: { req: IncomingMessage }) => isLetIn(name, req);
  return new WebSocketServer({ maxPayload: longestBody, ...options, server, verifyClient });
}

/** Only for pages of another origin: the application's own files travel without, as from any web server. */
function corsHeaders(request: IncomingMessage): Record<string, string> {
  const { origin, host } = request.headers;
  if (!origin || origin === `http://${host}`) return { vary: "origin" };
  return {
    "access-control-allow-origin": origin,
    "access-control-allow-credentials": "true",
    "access-control-allow-methods": "GET, POST, PUT, PATCH, DELETE, OPTIONS",
    "access-control-allow-headers": request.headers["access-control-request-headers"] ?? allowedHeaders,
    "access-control-expose-headers": "*",
    "access-control-max-age": "600",
    vary: "origin",
  };
}

function send(response: ServerResponse, answer: Answer, cors: Record<string, string>) {
  const { body } = answer;
  const isPlain = typeof body === "string" || Buffer.isBuffer(body);
  const content = isPlain || body === undefined ? body : JSON.stringify(body);
  const type = isPlain ? "text/plain; charset=utf-8" : "application/json; charset=utf-8";
  response.writeHead(answer.status ?? (body === undefined ? 204 : 200), {
    "content-type": type,
    "x-content-type-options": "nosniff",
    ...cors,
    ...answer.headers,
  });
  response.end(content);
}
