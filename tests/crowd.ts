/*
 * Plays a crowd in a process of its own: it waits for one message with the people, works through
 * the seconds and sends back the times. Each person gets a Page, whose socket keeps live queries
 * open, while single requests go over HTTP with the same token. One Stopwatch times those
 * requests, another the way of a change from the staff's mutation to the patient's live query.
 * Work starts only when every page has its first answers.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { createClient } from "graphql-ws";
import { WebSocket } from "ws";
import type { OperationRequest } from "~/local/graphql/Operation";

export interface Person {
  token: string;
  /** What the page in front keeps up to date. */
  live: OperationRequest[];
  /** What the next page asks for. */
  next: OperationRequest[];
}

export interface Crowd {
  /** Host and path of the GraphQL API. */
  address: string;
  /** Each with a file and an order that staff will change. */
  patients: (Person & { uid: string; orderId: number })[];
  staff: Person[];
  /** Seconds for which they work. */
  duration: number;
}

/** Milliseconds. */
export interface CrowdTimes {
  requests: number[];
  changes: number[];
}

/** Opens everybody's page. Then each second staff change somebody's order, and two people go to another page. */
async function work({ address, patients, staff, duration }: Crowd): Promise<CrowdTimes> {
  const requests = new Stopwatch();
  const changes = new Stopwatch();
  const people = [...patients, ...staff];
  const pages = new Map(people.map((person) => [person, new Page(address, person)]));
  await Promise.all([...pages.values()].map((page) => page.isOpen));

  const ask = async ({ token }: Person, request: OperationRequest) => {
    const stop = requests.start();
    const headers = { authorization: `Bearer ${token}` };
    const answer = await fetch(`http://${address}`, { method: "POST", headers, body: JSON.stringify(request) });
    const { errors } = await answer.json();
    if (errors) throw new Error(JSON.stringify(errors));
    stop();
  };
  for (let second = 0; second < duration; second += 1) {
    // Steps of 7 reach patients 0, 7, 14 and so on up to 133 in 20 seconds, with no repeat among
    // 200.
    const patient = patients[(second * 7) % patients.length]!;
    // A different day each second, 2100-01-01 for second 0 and 2100-01-20 for second 19, so that
    // its text tells which change has arrived.
    const day = new Date(Date.UTC(2100, 0, second + 1)).toISOString().slice(0, 10);
    // The clock starts at once, and the function that stops it waits until the day is seen. The
    // page must be listening before the mutation goes out, or a quick update could be missed.
    pages.get(patient)!.sees(day).then(changes.start());
    // Not awaited: a slow answer must not slow the pace of the crowd.
    void ask(staff[second % staff.length]!, { query: moveOrder, variables: { id: patient.orderId, day } });
    if (second % 5 === 0) {
      const variables = { uid: patient.uid, phone: `+15145550${100 + second}` };
      void ask(staff[(second + 1) % staff.length]!, { query: saveClient, variables });
    }
    // The patient's index is not wrapped, so 20 seconds need at least 58 patients (19 * 3 = 57).
    for (const person of [patients[second * 3]!, staff[(second * 3) % staff.length]!]) {
      for (const request of person.next) void ask(person, request);
    }
    await sleep(1_000);
  }
  // Gives late changes time to arrive; one from the last second that is still unseen counts with
  // about 4,000 ms.
  await sleep(3_000);
  return { requests: requests.read(), changes: changes.read() };
}

const moveOrder = `mutation ($id: Int!, $day: date!) {
  update_order_by_pk(pk_columns: { id: $id }, _set: { planned_arrival_date: $day }) { id planned_arrival_date }
}`;

const saveClient = `mutation ($uid: String!, $phone: String!) {
  update_patient_by_pk(pk_columns: { uid: $uid }, _set: { phone_number: $phone }) { uid phone_number }
}`;

/** A page of somebody with its live queries. */
class Page {
  readonly isOpen: Promise<unknown>;
  private readonly awaited = new Map<string, () => void>();

  constructor(address: string, { token, live }: Person) {
    const client = createClient({
      url: `ws://${address}`,
      webSocketImpl: WebSocket,
      connectionParams: { headers: { authorization: `Bearer ${token}` } },
    });
    const watch = ({ query, ...request }: OperationRequest) =>
      new Promise<void>((resolve, reject) => {
        const next = ({ data, errors }: { data?: unknown; errors?: unknown }) => {
          if (errors) reject(new Error(JSON.stringify(errors)));
          const text = JSON.stringify(data);
          // Each update is searched as JSON text for what is awaited. Entries stay in the map;
          // calling see again does nothing, as its promise is already settled.
          for (const [part, see] of this.awaited) if (text.includes(part)) see();
          resolve();
        };
        // The first word turns the same query into a subscription, so the text must begin with it.
        client.subscribe(
          { query: query.replace(/^query/, "subscription"), ...request },
          { next, error: reject, complete: resolve },
        );
      });
    this.isOpen = Promise.all(live.map(watch));
  }

  sees(text: string) {
    return new Promise<void>((resolve) => this.awaited.set(text, resolve));
  }
}

/** Takes times; what is not over when they are read counts with the time until then. */
class Stopwatch {
  private readonly times: number[] = [];
  private readonly running = new Set<number>();

  start() {
    const begin = performance.now();
    this.running.add(begin);
    // A time leaves the running ones as it joins the finished ones, so that read counts it once.
    return () => {
      this.running.delete(begin);
      this.times.push(performance.now() - begin);
    };
  }

  read() {
    return [...this.times, ...[...this.running].map((begin) => performance.now() - begin)];
  }
}

process.once("message", async (crowd: Crowd) => process.send!(await work(crowd)));
