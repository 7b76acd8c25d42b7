import { toReporter } from "./reporter";

/** Sends an error to error reporting, with extra facts that help to understand it. */
export function reportError(error: unknown, extra?: Record<string, unknown>) {
  toReporter((reporter) => reporter.captureException(error, { extra }));
}
