import { readFile } from "node:fs/promises";
import { extname, join, normalize } from "node:path";
import { type Door, openDoor } from "./door";
import { Traffic } from "./traffic";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript",
  ".css": "text/css",
  ".json": "application/json",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".ico": "image/x-icon",
  ".woff2": "font/woff2",
  ".txt": "text/plain; charset=utf-8",
  ".webmanifest": "application/manifest+json",
  ".wasm": "application/wasm",
};

/** Serves a finished build as any web server does: files as they are, every other path answered with the page. */
export async function openAppDoor(folder: string, port: number): Promise<Door> {
  return openDoor("app", port, new Traffic(), async (call) => {
    const path = normalize(`/${call.segments.join("/")}`);
    const isFile = extname(path) !== "";
    const name = isFile ? path : "/index.html";
    const compressed = String(call.headers["accept-encoding"]).includes("br")
      ? await read(folder, `${name}.br`)
      : undefined;
    const content = compressed ?? (await read(folder, name));
    if (!content) return { status: 404, body: "Not found" };
    return {
      body: content,
      headers: {
        "content-type": types[extname(name)] ?? "application/octet-stream",
        "cache-control": path.startsWith("/assets/") ? "public, max-age=31536000, immutable" : "no-cache",
        ...(compressed && { "content-encoding": "br" }),
        // Not the origin, which browsers send for a script and not when it is fetched ahead: each file would come twice.
        vary: "accept-encoding",
      },
    };
  });
}

async function read(folder: string, name: string) {
  try {
    return await readFile(join(folder, name));
  } catch {
    return undefined;
  }
}
