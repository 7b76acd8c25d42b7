/*
 * Checks that blank fields are required, a domain without a dot is invalid, and spaces around an
 * address are accepted.
 */
import { expect, test } from "vitest";
import { validateLoginForm } from "./validateLoginForm";

test.each([
  [" ", "", { email: "required", password: "required" }],
  ["ada@example", "secret", { email: "invalid" }],
  [" ada@example.com ", "secret", {}],
])("%j with the password %j", (email, password, errors) => {
  expect(validateLoginForm({ email, password, rememberMe: false })).toEqual(errors);
});
