import type * as Sentry from "@sentry/react";

type Report = (sentry: typeof Sentry) => void;

const longestQueue = 100;
let waiting: Report[] | undefined;
let ready: typeof Sentry | undefined;

/** Hands a report to the service, or keeps it until the service has loaded; without one it goes nowhere. */
export function toReporter(report: Report) {
  if (ready) report(ready);
  else if (waiting && waiting.length < longestQueue) waiting.push(report);
}

/** From now on reports wait for `deliverReports`. */
export function collectReports() {
  waiting ??= [];
}

export function deliverReports(sentry: typeof Sentry) {
  ready = sentry;
  for (const report of waiting ?? []) report(sentry);
  waiting = undefined;
}

/** The service could not be loaded: nothing is kept any longer. */
export function dropReports() {
  waiting = undefined;
}
