import { buildConfig } from "../config/buildConfig";
import { reportError } from "./reportError";
import { connectReporter } from "./reporter";

/** Starts error reporting when the build names a service. Errors that happen while it loads are reported afterwards. */
export function initErrorReporting() {
  if (!buildConfig.sentry.dsn) return;
  const reportUncaught = (event: ErrorEvent | PromiseRejectionEvent) =>
    reportError("reason" in event ? event.reason : event.error);
  window.addEventListener("error", reportUncaught);
  window.addEventListener("unhandledrejection", reportUncaught);

  connectReporter(async () => {
    const { startSentry } = await import("./startSentry");
    // From here on the service listens itself.
    window.removeEventListener("error", reportUncaught);
    window.removeEventListener("unhandledrejection", reportUncaught);
    return startSentry();
  }).catch((failure) => console.warn("Errors are not reported:", failure));
}
