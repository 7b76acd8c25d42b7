import { randomUUID } from "node:crypto";
import type { SignalMessage } from "./SignalSession";

/** Answer a waiting request in time: the library opens a new one every 25 seconds. */
const longestWait = 20_000;

/**
 * Carries messages over plain requests. The library falls back to this whenever its last websocket ended early,
 * a page left within its first second included. Each answer is a script that calls back into the page.
 */
export class LongPoll {
  readonly id = randomUUID();
  private readonly password = randomUUID();
  private answers = 0;
  private outgoing: unknown[] = [];
  private segments = new Map<number, { data: string; total: number }>();
  private nextSegment = 0;
  /** Set when the page has gone on over its websocket. */
  isClosed = false;
  private release: (() => void) | undefined;

  constructor(
    private callback: string,
    private receive: (message: SignalMessage) => void,
  ) {}

  send(message: unknown) {
    this.outgoing.push(message);
    this.release?.();
  }

  /** Lets the page go on over its websocket. */
  close() {
    this.isClosed = true;
    this.release?.();
  }

  start(): string {
    const forward = (name: string) =>
      `function ${name}() { parent.window["${name}${this.callback}"]?.apply(null, arguments) }`;
    const commands = [
      forward("pLPCommand"),
      forward("pRTLPCB"),
      `pLPCommand("start", "${this.id}", "${this.password}")`,
    ];
    return `${commands.join(";\n")};\n${this.take()}`;
  }

  /** Takes what the page sends with its request, and holds the answer until there is something to say. */
  async poll(query: URLSearchParams): Promise<string> {
    if (query.get("pw") !== this.password) return "";
    this.release?.();
    for (let index = 0; query.has(`d${index}`); index++) {
      const total = Number(query.get(`ts${index}`));
      this.segments.set(Number(query.get(`seg${index}`)), { data: query.get(`d${index}`) ?? "", total });
    }
    this.readSegments();
    if (this.outgoing.length === 0 && !this.isClosed) {
      await new Promise<void>((resolve) => {
        const timer = setTimeout(resolve, longestWait);
        this.release = () => {
          clearTimeout(timer);
          resolve();
        };
      });
    }
    return this.take();
  }

  /** A long message comes in several parts, and two requests may overtake each other. */
  private readSegments() {
    for (let first = this.segments.get(this.nextSegment); first; first = this.segments.get(this.nextSegment)) {
      if (first.total > this.segments.size) return;
      const numbers = Array.from({ length: first.total }, (_, index) => this.nextSegment + index);
      const parts = numbers.map((number) => this.segments.get(number)?.data);
      if (parts.includes(undefined)) return;
      for (const number of numbers) this.segments.delete(number);
      this.nextSegment += first.total;
      // The library pads with full stops.
      const text = Buffer.from(parts.join("").replace(/\.+$/, ""), "base64url").toString("utf8");
      this.receive(JSON.parse(text));
    }
  }

  private take(): string {
    const messages = this.outgoing;
    this.outgoing = [];
    const script = messages.length > 0 ? `pRTLPCB(${this.answers++}, ${JSON.stringify(messages)});` : "";
    return this.isClosed ? `${script}pLPCommand("close", ${this.answers - 1});` : script;
  }
}
