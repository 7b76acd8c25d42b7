import { localBuildVariables } from "./localBuildVariables";

/**
 * The `APP_` variables of the build. Only a production build depends on its environment alone; the development
 * server and the tests know the pharmacy on this machine, and a variable that is set still wins.
 */
export const buildVariables: Readonly<Record<string, string | undefined>> =
  import.meta.env.MODE === "development" || import.meta.env.MODE === "test"
    ? { ...localBuildVariables, ...import.meta.env }
    : import.meta.env;
