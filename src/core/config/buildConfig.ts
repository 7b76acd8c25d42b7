import { buildVariables } from "./buildVariables";
import { readBuildConfig } from "./readBuildConfig";

/** The settings that are fixed when the application is built. A missing required one stops start-up here. */
export const buildConfig = readBuildConfig(buildVariables);
