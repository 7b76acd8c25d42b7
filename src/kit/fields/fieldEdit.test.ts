/*
 * Plays short scripts of events through `changeEdit` and compares the edit that remains. Nothing
 * is really saved: "stored" and "refused" stand for the answer of a save, and a step with "="
 * changes what is on file. The steps run in order, so "=3 stored" puts the value on file before
 * the answer is heard.
 */
import { expect, test } from "vitest";
import { changeEdit, type FieldEdit, isOvertaken } from "./fieldEdit";

type Event = Parameters<typeof changeEdit>[1];

/** Type "5", or see somebody else's "=28" arrive. */
function follow(steps: string, edit?: FieldEdit<string>) {
  // Changed in place, so that later steps and the last `isOvertaken` see the newest value.
  const onFile = { text: "", column: "" };
  let next = edit;
  for (const step of steps.split(" ")) {
    if (step.startsWith("=")) Object.assign(onFile, { text: step.slice(1), column: step.slice(1) });
    else next = changeEdit(next, (/^\d/.test(step) ? { typed: step } : step) as Event, onFile);
  }
  // `is` is named by itself so that it is there, as undefined, when no edit is left.
  return { ...next, is: next?.is, isOvertaken: isOvertaken(next, onFile) };
}

// A number is the whole text of the field, not one key. In the last row, typing "3" takes over
// column "28", typing "30" takes over "29", and "=31" comes after the last typing, so "29" is
// sent.
test.each<[string, string, object]>([
  ["what was typed is sent when somebody leaves", "3 30 left", { is: "sending", text: "30", column: "" }],
  ["and is on file then", "30 left =30 stored", { is: undefined }],
  ["what is typed back is not sent", "=28 2 28 left", { is: undefined }],
  ["it begins from what was read, not from what came meanwhile", "3 =28 30 left", { is: "sending", column: "" }],
  ["more typed meanwhile isn't sent yet", "3 left 30 left", { is: "sending", text: "30", sent: "3" }],
  ["but begins from what was stored", "3 left 30 =3 stored left", { is: "sending", sent: "30", column: "3" }],
  ["more typed meanwhile stays when the first part is refused", "3 left 30 refused", { is: "refused", text: "30" }],
  ["what only failed is sent again by leaving", "30 left refused left", { is: "sending", column: "" }],
  ["leaving overrules nobody", "30 left =28 refused left", { is: "refused", text: "30", isOvertaken: true }],
  ["asking does, by what was read", "30 left =28 refused asked", { is: "sending", text: "30", column: "28" }],
  ["so does typing it again", "30 left =28 refused 3 30 left", { is: "sending", text: "30", column: "28" }],
  ["what others wrote stays readable meanwhile", "30 left =28 refused 3", { is: "typing", isOvertaken: true }],
  ["and counts as read as long as somebody types", "30 left =28 refused 3 =29 30 =31 left", { column: "29" }],
])("%s: %s", (_, steps, expected) => {
  expect(follow(steps)).toMatchObject(expected);
});

// Such a draft has no column, which differs from any on file. Only asking, or typing on from a
// text equal to the one on file, gives it one.
test("a text from before a reload may be older than what is on file", () => {
  const draft: FieldEdit<string> = { is: "refused", text: "30" };
  expect(follow("left", draft)).toMatchObject({ ...draft, isOvertaken: true });
  expect(follow("asked", draft)).toMatchObject({ is: "sending", column: "" });
  expect(follow("=30 301 left", draft)).toMatchObject({ is: "sending", column: "30" });
});
