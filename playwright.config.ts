import { defineConfig } from "@playwright/test";

export default defineConfig({
  testDir: ".",
  testMatch: ["src/**/*.spec.ts", "tests/**/*.spec.ts"],
  outputDir: ".orpix/test-results",
  globalSetup: "./tests/prepare.ts",
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  workers: process.env.ORPIX_TEST_WORKERS ? Number(process.env.ORPIX_TEST_WORKERS) : "75%",
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [["list"]],
  use: {
    baseURL: "http://localhost:3000",
    screenshot: "only-on-failure",
    trace: "retain-on-failure",
    locale: "en-CA",
    timezoneId: "America/Toronto",
  },
});
