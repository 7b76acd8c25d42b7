/** What went through the doors of the local back end, and what a test asked them to do wrong. */
export interface RecordedRequest {
  door: string;
  method: string;
  path: string;
  headers: Record<string, string>;
  body: string;
}

export interface Disturbance {
  /** Part of the request's "METHOD /path", or of a GraphQL body such as an operation's name. */
  match: string;
  /** Holds the request back for as many milliseconds, or until this promise keeps. */
  wait?: number | Promise<unknown>;
  /** Status to answer in place of the real work; 0 cuts the connection. */
  fail?: number;
  /** Does the real work, and then cuts the connection in place of an answer. */
  loseAnswer?: boolean;
  /** Does the real work, and holds its answer back until this promise keeps. */
  answerAfter?: Promise<unknown>;
  /** Body that goes with `fail`. */
  body?: unknown;
  /** How many requests it meets; 1 when absent. */
  times?: number;
}

export class Traffic {
  readonly requests: RecordedRequest[] = [];
  private disturbances: Disturbance[] = [];

  disturb(disturbance: Disturbance) {
    this.disturbances.push({ times: 1, ...disturbance });
  }

  /** Holds back all requests that hold `match`, those that a page sends by itself as well, until the answer is called. */
  hold(match: string, ending: Pick<Disturbance, "fail"> = {}) {
    let letGo = () => {};
    const wait = new Promise<void>((resolve) => {
      letGo = resolve;
    });
    const many = 1000;
    const held = { ...ending, match, wait, times: many };
    this.disturbances.push(held);
    return () => {
      // The one that is to fail may still be on its way.
      if (ending.fail !== undefined && held.times === many) held.times = 1;
      else this.disturbances = this.disturbances.filter((other) => other !== held);
      letGo();
    };
  }

  clear() {
    this.requests.length = 0;
    this.disturbances = [];
  }

  record(request: RecordedRequest) {
    this.requests.push(request);
    if (this.requests.length > 2000) this.requests.shift();
  }

  /** Records a request, and tells what is to go wrong with it. */
  meet(request: RecordedRequest): Disturbance | undefined {
    this.record(request);
    const text = `${request.method} ${request.path}\n${request.body}`;
    const found = this.disturbances.find((disturbance) => text.includes(disturbance.match));
    if (!found) return undefined;
    found.times = (found.times ?? 1) - 1;
    if (found.times <= 0) this.disturbances = this.disturbances.filter((other) => other !== found);
    return found;
  }
}
