import type { addBreadcrumb, captureException, captureMessage, setUser } from "@sentry/react";

/** What we use of the error-reporting service. */
export interface Reporter {
  addBreadcrumb: typeof addBreadcrumb;
  captureException: typeof captureException;
  captureMessage: typeof captureMessage;
  setUser: typeof setUser;
}

type Report = (reporter: Reporter) => void;

const longestQueue = 100;
let waiting: Report[] | undefined;
let ready: Reporter | undefined;

/** Hands a report to the service, or keeps it until the service has loaded; without a service it goes nowhere. */
export function toReporter(report: Report) {
  if (ready) report(ready);
  else if (waiting && waiting.length < longestQueue) waiting.push(report);
}

/** From now on reports wait for the service; a failure to load it lets them go. */
export async function connectReporter(load: () => Promise<Reporter>) {
  waiting = [];
  try {
    ready = await load();
    for (const report of waiting) report(ready);
  } finally {
    waiting = undefined;
  }
}
