/*
 * Tests the links that hold back, repeat or give up operations, each placed before a fake server
 * or a mocked `forward` that counts what gets through. What matters is both how often something is
 * sent and what the caller hears in the end. The tests of lost answers run on fake timers, since
 * their pauses and the age limit are too long to wait for; the others wait a few real
 * milliseconds.
 */
import { ApolloClient, ApolloLink, gql, InMemoryCache } from "@apollo/client";
import { concatMap, firstValueFrom, map, Observable, throwError, timer } from "rxjs";
import { expect, test, vi } from "vitest";
import { createDebounceLink } from "./createDebounceLink";
import { createLostAnswerLink } from "./createLostAnswerLink";
import { createRejectedTokenLink } from "./createRejectedTokenLink";

const query = gql`query Search($text: String) { found(text: $text) }`;

/**
 * `sent` lists the texts that got past the link under test, in order. It is filled before `answer`
 * is called, so an answer may depend on how many tries there have been.
 */
function createClient(link: ApolloLink, answer: (text: string) => ApolloLink.Result) {
  const sent: string[] = [];
  const server = new ApolloLink((operation) => {
    sent.push(operation.variables.text as string);
    return timer(1).pipe(map(() => answer(operation.variables.text as string)));
  });
  const client = new ApolloClient({ cache: new InMemoryCache(), link: ApolloLink.from([link, server]) });
  // "no-cache" keeps an earlier answer from being served in place of a request.
  const search = (text: string, context = {}) =>
    client.query<{ found: string }>({ query, variables: { text }, context, fetchPolicy: "no-cache" });
  return { sent, search };
}

test("of a burst only the last operation is sent, and everybody gets its answer", async () => {
  const { sent, search } = createClient(createDebounceLink(), (text) => ({ data: { found: text } }));
  const context = { debounceKey: "drug-search", debounceTimeout: 20 };
  const answers = await Promise.all([search("a", context), search("as", context), search("asp", context)]);
  expect(sent).toEqual(["asp"]);
  expect(answers.map(({ data }) => data?.found)).toEqual(["asp", "asp", "asp"]);

  // Searches without a key don't wait for one another: "x" and "y" are both sent, and "z" opens a
  // new burst under the old key.
  await Promise.all([search("x"), search("y"), search("z", context)]);
  expect(sent).toEqual(["asp", "x", "y", "z"]);
});

test("a burst that nobody waits for any more is not sent", async () => {
  const link = createDebounceLink();
  const forward = vi.fn(() => new Observable<ApolloLink.Result>());
  // The link is called directly here, without a client, so an operation needs no more than its
  // context.
  const operation = { getContext: () => ({ debounceKey: "a", debounceTimeout: 5 }) } as unknown as ApolloLink.Operation;
  const callers = [link.request(operation, forward).subscribe(), link.request(operation, forward).subscribe()];
  for (const caller of callers) caller.unsubscribe();
  // Three times the debounce of 5 ms: a send that was still planned would have happened by now.
  await firstValueFrom(timer(15));
  expect(forward).not.toHaveBeenCalled();
});

const refusal = { errors: [{ message: "expired", extensions: { code: "invalid-jwt" } }] };

test("a live query outlasts each of its tokens", async () => {
  const answers = [{ data: { found: "a" } }, refusal];
  // The first three calls give a good result and then a refusal, the fourth a refusal alone. Each
  // good result earns the link another try, so the refusals of calls one to three are swallowed;
  // that of call four follows a refusal directly and is heard.
  const forward = vi.fn(() => timer(1).pipe(concatMap(() => (forward.mock.calls.length < 4 ? answers : [refusal]))));
  const heard: unknown[] = [];
  const link = createRejectedTokenLink(() => {});
  link.request({} as ApolloLink.Operation, forward).subscribe((result) => heard.push(result));
  await expect.poll(() => heard).toEqual([answers[0], answers[0], answers[0], refusal]);
});

test("refused credentials get one more try, and its outcome counts", async () => {
  const restart = vi.fn();
  // Only the first request is refused, as if the credentials had been renewed in between.
  const healed = createClient(createRejectedTokenLink(restart), () =>
    healed.sent.length === 1 ? refusal : { data: { found: "a" } },
  );
  expect((await healed.search("a")).data?.found).toBe("a");
  const lost = createClient(createRejectedTokenLink(restart), () => refusal);
  await expect(lost.search("a")).rejects.toThrow("expired");
  expect(lost.sent).toHaveLength(2);
  // Once for each client: the second refusal of `lost` goes to the caller without another call of
  // `onRejection`.
  expect(restart).toHaveBeenCalledTimes(2);
});

/**
 * A `TypeError` is what the link takes for a missing answer; the other errors in the table are
 * final at once.
 */
const lost = new TypeError("Failed to fetch");
const update = "update_order(where: {}, _set: $set) { id }";
const insertion = "insert_order_note_one(object: $set) { id }";

// Three tries are the first one and one after each of the two pauses. An operation with several
// fields is repeated only if every field may be, so one insertion beside an update holds back
// both. `isHarmlessTwice` in the context overrules the look at the fields.
test.for<[what: string, fields: string, more: { error?: Error; context?: object }, tries: number]>([
  ["an update and a deletion", `${update} delete_order_line_item(where: {}) { id }`, {}, 3],
  ["what goes on from what is there", "update_order(where: {}, _append: $set) { id }", {}, 1],
  ["an insertion beside an update", `${update} ${insertion}`, {}, 1],
  ["an insertion that does no harm twice", insertion, { context: { isHarmlessTwice: true } }, 3],
  ["an update that was refused", update, { error: new Error("Status 500") }, 1],
  ["an update that was called off", update, { error: new DOMException("Called off", "AbortError") }, 1],
])("how often %s is sent", async ([, fields, { error = lost, context }, tries]) => {
  vi.useFakeTimers();
  const forward = vi.fn(() => throwError(() => error));
  const link = ApolloLink.from([createLostAnswerLink(() => {}), new ApolloLink(forward)]);
  const client = new ApolloClient({ cache: new InMemoryCache(), link });
  const answer = client.mutate({ mutation: gql`mutation ($set: Set) { ${fields} }`, context });
  // Attached before the clock moves, so that the rejection finds a handler when it comes.
  const outcome = expect(answer).rejects.toThrow(error.message);
  // The second try follows after 0 ms, the third 1,000 ms later: at 900 ms there are at most two,
  // at 1,100 ms all of them.
  await vi.advanceTimersByTimeAsync(900);
  expect(forward).toHaveBeenCalledTimes(Math.min(tries, 2));
  await vi.advanceTimersByTimeAsync(200);
  expect(forward).toHaveBeenCalledTimes(tries);
  await outcome;
  vi.useRealTimers();
});

test("what a computer has slept over isn't sent again, and the page asks what stands now", async () => {
  vi.useFakeTimers();
  const forward = vi.fn(() => {
    // Moves the clock without running timers, as sleep does. A full 60,000 ms already counts as
    // too late.
    vi.setSystemTime(Date.now() + 60_000);
    return throwError(() => lost);
  });
  const askAnew = vi.fn();
  const link = ApolloLink.from([createLostAnswerLink(askAnew), new ApolloLink(forward)]);
  const client = new ApolloClient({ cache: new InMemoryCache(), link });
  const outcome = expect(client.mutate({ mutation: gql`mutation ($set: Set) { ${update} }` })).rejects.toThrow(lost);
  // Runs the pause of 0 ms, after which the link checks the age, calls `askAnew` and fails with
  // the first error.
  await vi.runAllTimersAsync();
  await outcome;
  expect([forward, askAnew].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  vi.useRealTimers();
});
