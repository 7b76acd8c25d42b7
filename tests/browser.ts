import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

/**
 * Where the browser for tests and measurements is: the setting ORPIX_BROWSER ("packaged" for the one inside the
 * npm package), else `chromium` on the PATH, else the packaged one, which runs on a bare Linux.
 */
export async function findBrowser(): Promise<{ executablePath: string; args: string[] }> {
  const setting = process.env.ORPIX_BROWSER;
  if (setting && setting !== "packaged") return { executablePath: setting, args: quietArgs };
  const installed = setting ? undefined : findOnPath(["chromium", "chromium-browser", "google-chrome"]);
  if (installed) return { executablePath: installed, args: quietArgs };
  // The package unpacks its own system libraries only when it finds this name at its import.
  process.env.AWS_LAMBDA_JS_RUNTIME ??= "nodejs20.x";
  const { default: chromium } = await import("@sparticuz/chromium");
  return { executablePath: await chromium.executablePath(), args: quietArgs };
}

/** Without these a browser in a closed network tries many outside hosts at once. */
const quietArgs = [
  "--disable-gpu",
  "--disable-quic",
  "--disable-background-networking",
  "--disable-component-update",
  "--disable-sync",
  "--no-first-run",
];

function findOnPath(names: string[]) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find((path) => existsSync(path));
}
