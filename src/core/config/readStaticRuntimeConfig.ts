import { fail } from "../utilities/fail";
import { parseRuntimeConfig, type RuntimeConfig } from "./runtimeConfig";
import { staticRuntimeConfigs } from "./staticRuntimeConfigs";

/** The built-in configuration of a Firebase project; start-up stops without one. */
export function readStaticRuntimeConfig(projectId: string | undefined): RuntimeConfig {
  if (projectId === undefined) fail("Firebase projectId is undefined");
  const document = staticRuntimeConfigs[projectId] ?? fail(`No runtime configuration for project "${projectId}"`);
  return parseRuntimeConfig(document.v1);
}
