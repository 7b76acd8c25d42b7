import type { SignIn } from "./signIn";

/** `c` messages steer the connection, `d` messages are requests, their answers and pushed values. */
export type SignalMessage = { t: "c"; d: { t: string; d?: unknown } } | { t: "d"; d: Request };

interface Request {
  r: number;
  a: string;
  b: { cred?: string; p?: string };
}

/** What one open page asks of the Realtime Database, whatever carries its messages. */
export class SignalSession {
  private uid: string | undefined;
  private listening = new Set<string>();
  private stop: () => void;
  /** One request after another: a listener sent right after the token must find its user known. */
  private queue = Promise.resolve();

  constructor(
    private signIn: SignIn,
    public send: (message: unknown) => void,
  ) {
    this.stop = signIn.onClaimsSignal((changed, refreshTime) => {
      for (const path of this.listening) if (getOwner(path) === changed) this.push(path, refreshTime);
    });
  }

  greet(id: string) {
    this.send({ t: "c", d: { t: "h", d: { ts: Date.now(), v: "5", h: "localhost", s: id } } });
  }

  receive({ t: type, d: request }: SignalMessage) {
    if (type !== "d") return;
    const { r: number } = request;
    this.queue = this.queue.then(async () => {
      const status = await this.answer(request).catch(() => "invalid_request");
      this.send({ t: "d", d: { r: number, b: { s: status, d: {} } } });
    });
  }

  end() {
    this.stop();
  }

  private async answer({ a: action, b: body }: Request): Promise<string> {
    const path = (body.p ?? "").replace(/^\//, "");
    switch (action) {
      case "auth": {
        // One that was withdrawn will do: its page must hear that its claims have changed.
        const claims = await this.signIn.verifyIdToken(body.cred ?? "");
        this.setUser(claims?.uid);
        return claims ? "ok" : "invalid_token";
      }
      case "unauth":
        this.setUser(undefined);
        return "ok";
      case "q":
        if (!this.uid || getOwner(path) !== this.uid) return "permission_denied";
        this.listening.add(path);
        this.push(path, this.signIn.getClaimsSignal(this.uid) ?? null);
        return "ok";
      case "n":
        this.listening.delete(path);
        return "ok";
      case "s":
        return "ok";
      default:
        return "permission_denied";
    }
  }

  private push(path: string, value: number | null) {
    this.send({ t: "d", d: { a: "d", b: { p: path, d: value } } });
  }

  private setUser(uid: string | undefined) {
    this.uid = uid;
    for (const path of this.listening) {
      if (getOwner(path) === uid) continue;
      this.listening.delete(path);
      this.send({ t: "d", d: { a: "c", b: { p: path } } });
    }
  }
}

function getOwner(path: string) {
  return path.match(/^metadata\/([^/]+)\/refreshTime$/)?.[1];
}
