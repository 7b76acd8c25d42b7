import { expect, test } from "vitest";
import { scrub } from "./scrub";

const idToken = "eyJhbGciOiJSUzI1NiJ9.eyJ1aWQiOiJhYmMifQ.c2lnbmF0dXJl";

test("no credential reaches error reporting, all else does", () => {
  const report: Record<string, unknown> = {
    message: `401 for Bearer ${idToken}`,
    breadcrumbs: [
      { data: { to: "/sign-up?token=abc123&email=a@example.com", status: 200 } },
      { data: { url: "https://x/action?mode=resetPassword&oobCode=s3cret&next=%2Fa%3Ftoken%3Dabc123" } },
    ],
    extra: { request: { headers: { Authorization: "Bearer s3cret" } }, stsTokenManager: { refreshToken: "s3cret" } },
  };
  report.itself = report;
  const { itself, ...scrubbed } = scrub(report);
  const text = JSON.stringify(scrubbed);
  expect(text).not.toMatch(/eyJ|s3cret|abc123/);
  expect(text).toContain("a@example.com");
  expect(text).toContain("mode=resetPassword");
  expect(text).toContain("200");
  expect(itself).toMatchObject(scrubbed);
});
