import { defineConfig } from "@playwright/test";

// Its workers read this file as well. Two runs at the same time keep apart.
process.env.ORPIX_TEST_RUN ??= String(process.pid);
// Whoever reckons a day in a test means the same one as the pages.
process.env.TZ = "America/Toronto";

export default defineConfig({
  testDir: ".",
  testMatch: ["src/**/*.spec.ts", "tests/**/*.spec.ts"],
  outputDir: `.orpix/test-results/run-${process.env.ORPIX_TEST_RUN}`,
  globalSetup: "./tests/prepare.ts",
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  workers: process.env.ORPIX_TEST_WORKERS ? Number(process.env.ORPIX_TEST_WORKERS) : "75%",
  // For machines that are busy with other things; a good test needs seconds.
  timeout: 120_000,
  expect: { timeout: 15_000 },
  // The second try has a back end of its own. A test that needs it is named at the end as unsteady.
  retries: 1,
  reporter: [["list"]],
  use: {
    baseURL: "http://localhost:3000",
    screenshot: "only-on-failure",
    // Pictures of every moment would cost each test a tenth of its time.
    trace: { mode: "retain-on-failure", screenshots: false, snapshots: true, sources: true },
    locale: "en-CA",
    timezoneId: process.env.TZ,
  },
});
