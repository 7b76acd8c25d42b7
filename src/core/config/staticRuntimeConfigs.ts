import orpixDev from "./static/orpix-dev.json";
import orpixLocal from "./static/orpix-local.json";
import orpixProduction from "./static/orpix-production.json";
import orpixStaging from "./static/orpix-staging.json";

/** The configuration that is built in, by Firebase project. The values of a deployment's tenants belong there. */
export const staticRuntimeConfigs: Readonly<Record<string, { v1: unknown }>> = {
  "orpix-local": orpixLocal,
  "orpix-dev": orpixDev,
  "orpix-staging": orpixStaging,
  "orpix-production": orpixProduction,
};
