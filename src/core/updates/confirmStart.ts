import { reportError } from "../errorReporting/reportError";
import { getPlatform } from "../getPlatform";

/** Tells the phone shell that this version of the application has started. */
export function confirmStart() {
  if (getPlatform() === "web") return;
  import("./updateService").then(({ updateService }) => updateService.confirmStart()).catch(reportError);
}
