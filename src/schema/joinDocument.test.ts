/*
 * Checks which definitions a document holds, and in what order, when two ways lead to one
 * fragment.
 */
import { type DefinitionNode, type DocumentNode, parse, print } from "graphql";
import { expect, test } from "vitest";
import { joinDocument } from "./joinDocument";

test("a fragment that two others spread is sent once", () => {
  // `getFragments` stays a function because `query` names `left` and `right` before they are
  // initialised; reading them at once would throw.
  const define = (text: string, getFragments?: () => DocumentNode[]) =>
    joinDocument(parse(text).definitions[0] as DefinitionNode, getFragments);
  const query = define("query Drugs { drug { ...left ...right } }", () => [left, right]);
  const left = define("fragment left on drug { form ...base }", () => [base]);
  const right = define("fragment right on drug { name ...base }", () => [base]);
  const base = define("fragment base on drug { id }");
  // The walk gives query, left, base, right, base; the second `base` is the same object, so the
  // set drops it.
  expect(print(query).match(/(query|fragment) \w+/g)).toEqual([
    "query Drugs",
    "fragment left",
    "fragment base",
    "fragment right",
  ]);
});
