import { toReporter } from "./reporter";

interface Breadcrumb {
  category?: string;
  message: string;
  level?: "debug" | "info" | "warning" | "error";
  data?: Record<string, unknown>;
}

/** Leaves a trace that goes along with the next error report. Hand over chosen fields, never a whole user. */
export function addBreadcrumb(breadcrumb: Breadcrumb) {
  toReporter((reporter) => reporter.addBreadcrumb({ timestamp: Date.now() / 1000, ...breadcrumb }));
}
