/*
 * Asks Vite, with the application's real configuration but without starting a server, which files
 * it would hand out: source code yes, saved users no, and no CORS headers for other sites.
 */
import { join } from "node:path";
import { isFileServingAllowed, resolveConfig } from "vite";
import { expect, test } from "vitest";

test("the application's own address gives out nothing of the pharmacy's data", async () => {
  const root = join(import.meta.dirname, "..");
  const config = await resolveConfig({ root, configFile: join(root, "vite.config.ts") }, "serve");
  const isServed = (path: string) => isFileServingAllowed(config, `/@fs${join(root, path)}`);
  expect(isServed("src/app/appEntry.tsx")).toBe(true);
  expect(isServed(".orpix/data/x/sign-in/users.json")).toBe(false);
  expect(config.server.cors).toBe(false);
});
