import { execFile } from "node:child_process";
import { existsSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { delimiter, join } from "node:path";
import { promisify } from "node:util";
import { makeFolder } from "~/local/folders";
import { root } from "./places";

interface Browser {
  executablePath: string;
  args: string[];
  env?: Record<string, string | undefined>;
}

/**
 * Where the browser for tests and measurements is: the setting ORPIX_BROWSER names one. Without it everybody on x64 Linux has
 * the one inside the npm package, so that a test meets the same browser everywhere; it runs on no other system.
 */
export async function findBrowser(): Promise<Browser> {
  const isPackaged = process.platform === "linux" && process.arch === "x64";
  const executablePath =
    process.env.ORPIX_BROWSER || (!isPackaged && findOnPath(["chromium", "chromium-browser", "google-chrome"]));
  if (executablePath) return { executablePath, args: quietArgs };
  if (!isPackaged)
    throw new Error("There is no chromium on the PATH: install one, or name a browser in ORPIX_BROWSER.");
  const folder = await unpackBrowser();
  const libraries = [join(folder, "al2023/lib"), process.env.LD_LIBRARY_PATH].filter(Boolean).join(delimiter);
  const env = { ...process.env, LD_LIBRARY_PATH: libraries, FONTCONFIG_PATH: join(folder, "fonts") };
  return { executablePath: join(folder, "chromium"), args: quietArgs, env };
}

/** Unpacks the packaged browser with its system libraries and fonts, unless that was done before. */
async function unpackBrowser() {
  const { version } = JSON.parse(await readFile(join(root, "node_modules/@sparticuz/chromium/package.json"), "utf8"));
  const folder = join(root, `.orpix/browser-${version}`);
  await makeFolder(folder, async (draft) => {
    // The package unpacks into the folder for temporary files, and its libraries only where it finds this runtime.
    const env = { ...process.env, TMPDIR: draft, AWS_LAMBDA_JS_RUNTIME: "nodejs20.x" };
    const script = 'import chromium from "@sparticuz/chromium"; await chromium.executablePath();';
    await promisify(execFile)(process.execPath, ["--input-type=module", "--eval", script], { cwd: root, env });
    await writeFile(join(draft, "fonts/fonts.conf"), fontSettings);
  });
  return folder;
}

/** The package's own settings name a fixed place. */
const fontSettings = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir prefix="relative">fonts</dir>
  <cachedir prefix="xdg">fontconfig</cachedir>
</fontconfig>
`;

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
