import { expect, test } from "vitest";
import { checkBuildVariables } from "./checkBuildVariables";
import { localBuildVariables } from "./localBuildVariables";
import { overlayRuntimeConfig } from "./overlayRuntimeConfig";
import { parseBooleanSetting, parseIntegerSetting, readBuildConfig } from "./readBuildConfig";
import { readStaticRuntimeConfig } from "./readStaticRuntimeConfig";
import { staticRuntimeConfigs } from "./staticRuntimeConfigs";

test.each([
  ["true    # switched on", true],
  ["false # off", false],
  ["1", true],
  ["0", false],
  ["TRUE", false],
  [" true", false],
  ["", false],
  [undefined, false],
])("the boolean setting %o is %s", (text, value) => {
  expect(parseBooleanSetting(text)).toBe(value);
});

test.each([
  ["15 # minutes", 15],
  ['"12"', 12],
  ["2.9", 2],
  ["abc", 0],
  ["true", 0],
  [undefined, 0],
])("the integer setting %o is %d", (text, value) => {
  expect(parseIntegerSetting(text)).toBe(value);
});

test("a missing required setting stops the start, an empty one does not", () => {
  const { APP_GOOGLE_MAPS_API_KEY: _, ...others } = localBuildVariables;
  expect(() => readBuildConfig(others)).toThrow("APP_GOOGLE_MAPS_API_KEY");
  expect(readBuildConfig({ ...others, APP_GOOGLE_MAPS_API_KEY: "" }).maps.apiKey).toBe("");
  expect(() => checkBuildVariables({ ...others, APP_FIREBASE_API_KEY: "" })).toThrow(
    "Set APP_GOOGLE_MAPS_API_KEY, APP_FIREBASE_API_KEY in",
  );
});

test("every project's built-in configuration can start", () => {
  for (const project of Object.keys(staticRuntimeConfigs)) {
    const config = readStaticRuntimeConfig(project);
    expect(config.tenants[config.defaultTenant]?.type).toBe("complete");
  }
  expect(() => readStaticRuntimeConfig(undefined)).toThrow("Firebase projectId is undefined");
});

test("a stored configuration replaces whole fields, or is refused", () => {
  const builtIn = readStaticRuntimeConfig("orpix-local");
  const { qtn } = builtIn.tenants;
  const faxNumbers = { main: "1", other: "2", night: "3" };
  const result = overlayRuntimeConfig(builtIn, { tenants: {} }, { qtn: { ...qtn, faxNumbers, surplus: true } });
  expect(result).toEqual({ ...builtIn, tenants: { qtn: { ...qtn, faxNumbers } } });

  expect(() => overlayRuntimeConfig(builtIn, { featureFlags: { aiRamq: true } }, { qtn })).toThrow();
  expect(() => overlayRuntimeConfig(builtIn, {}, { qtn: { ...qtn, autoRenewCycleStartDate: "2024-13-01" } })).toThrow(
    "ISO 8601",
  );
  expect(() => overlayRuntimeConfig(builtIn, {}, { "qtn-velaro": builtIn.tenants["qtn-velaro"] })).toThrow(
    "not complete",
  );
});
