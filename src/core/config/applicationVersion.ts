import { version } from "../../../package.json";

/** The version that the application shows and that error reports carry. */
export const applicationVersion = { version };
