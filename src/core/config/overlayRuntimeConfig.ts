import { parseRuntimeConfig, type RuntimeConfig } from "./runtimeConfig";

/**
 * The built-in configuration with the stored fields laid over it, field by field at the top level. The tenants are
 * always the stored ones. Refused when the default tenant could not run the application.
 */
export function overlayRuntimeConfig(
  builtIn: RuntimeConfig,
  stored: Readonly<Record<string, unknown>>,
  tenants: Readonly<Record<string, unknown>>,
): RuntimeConfig {
  const config = parseRuntimeConfig({ ...builtIn, ...stored, tenants });
  if (config.tenants[config.defaultTenant]?.type !== "complete") {
    throw new Error(`The default tenant "${config.defaultTenant}" is not complete`);
  }
  return config;
}
