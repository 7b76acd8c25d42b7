import { toReporter } from "./reporter";

/** Reports something worth knowing that is no error. */
export function reportMessage(message: string, extra?: Record<string, unknown>) {
  toReporter((reporter) => reporter.captureMessage(message, { level: "info", extra }));
}
