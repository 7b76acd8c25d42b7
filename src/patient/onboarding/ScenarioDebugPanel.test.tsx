/*
 * Renders the panel to plain markup and checks that the address is readable while neither token
 * value appears.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { ScenarioDebugPanel } from "./ScenarioDebugPanel";

test("shows testers the scenario without its secrets", () => {
  // The token values occur nowhere else in the markup, so finding one means a leak.
  const scenario = { type: "lead", email: "ada@example.com", token: "one", initialToken: "two", pendingCredential: {} };
  const shown = renderToStaticMarkup(<ScenarioDebugPanel scenario={scenario} />);
  expect(shown).toContain("ada@example.com");
  expect(shown).not.toMatch(/one|two/);
});
