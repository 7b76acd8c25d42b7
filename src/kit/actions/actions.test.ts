/*
 * Checks how form errors are translated and how long a progress state is held.
 */
import type { FieldErrors } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { sleep } from "@/core/utilities/sleep";
import { translateFormErrors } from "@/kit/fields/translateFormErrors";
import { withMinimumDelay } from "./withMinimumDelay";

test("form errors get their texts by field and code; groups with ready texts stay, lists go", () => {
  // A message such as `invalid` goes before the type as the code; an empty one leaves the type, as
  // with `required`. `maxLength` gets a shared text whatever the field.
  const errors = {
    email: { type: "pattern", message: "invalid" },
    name: { type: "required", message: "" },
    lastName: { type: "maxLength", message: "" },
    patient: { phone: { type: "validate", message: "Phone number is required" } },
    items: [{ name: { type: "required", message: "required" } }],
  };
  const t = (key: string) => `text of ${key}`;
  expect(translateFormErrors({ errors: errors as unknown as FieldErrors }, t, "login:form.fields")).toEqual({
    email: { type: "pattern", message: "text of login:form.fields.email.errors.invalid" },
    name: { type: "required", message: "text of login:form.fields.name.errors.required" },
    lastName: { type: "maxLength", message: "text of common:tooLong" },
    patient: errors.patient,
  });
});

test("a progress state lasts long enough to be seen, a failure shows at once", async () => {
  vi.useFakeTimers();
  const timeTo = async (run: () => Promise<unknown>) => {
    const start = Date.now();
    const measure = () => Date.now() - start;
    // `measure` takes both outcomes, so a rejection yields its time as well. The timers run only
    // after the action has started, since its sleeps stand still until then.
    const time = run().then(measure, measure);
    await vi.runAllTimersAsync();
    return time;
  };
  // 200 ms are stretched to 1500, 3000 stay as they are, and a rejection after 200 is not held
  // back.
  expect(await timeTo(() => withMinimumDelay(sleep(200)))).toBe(1500);
  expect(await timeTo(() => withMinimumDelay(sleep(3000)))).toBe(3000);
  expect(await timeTo(() => withMinimumDelay(sleep(200).then(() => Promise.reject("gone"))))).toBe(200);
  vi.useRealTimers();
});
