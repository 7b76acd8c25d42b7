import { execFile } from "node:child_process";
import { join } from "node:path";
import { promisify } from "node:util";
import type { Plugin } from "vite";

const run = promisify(execFile);
const root = join(import.meta.dirname, "../..");

/** While the page is served: generates again after each change, and shows a document's fault over the page. */
export function generateOnChange(): Plugin {
  return {
    name: "generate-on-change",
    apply: "serve",
    configureServer(server) {
      let last = Promise.resolve();
      const generate = async () => {
        try {
          await run(process.execPath, ["scripts/generate.mjs"], { cwd: root });
          // An update, even of nothing, takes the last fault off the page.
          server.ws.send({ type: "update", updates: [] });
        } catch (error) {
          const message = String((error as { stderr?: string }).stderr || error);
          server.config.logger.error(message);
          server.ws.send({ type: "error", err: { message, stack: "" } });
        }
      };
      server.watcher.on("all", (_, path) => {
        if (/\.graphql$|\/schema\/dictionary\/|\/translations\/en\//.test(path.replaceAll("\\", "/"))) {
          last = last.then(generate);
        }
      });
    },
  };
}
