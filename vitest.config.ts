import { join } from "node:path";
import { defineConfig } from "vitest/config";

export default defineConfig({
  resolve: {
    tsconfigPaths: true,
    // The copy that Node gives to the packages under test: `graphql` refuses to work with two of itself.
    alias: [{ find: /^graphql$/, replacement: join(import.meta.dirname, "node_modules/graphql/index.js") }],
  },
  test: {
    include: ["src/**/*.test.{ts,tsx}", "local/**/*.test.ts", "scripts/**/*.test.ts"],
    testTimeout: 90_000,
    hookTimeout: 60_000,
    // Sockets and databases answer late on a busy machine.
    expect: { poll: { timeout: 30_000 } },
  },
});
