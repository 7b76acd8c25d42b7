import { CapacitorUpdater } from "@capgo/capacitor-updater";
import { plugins } from "~/capacitor.config.json";
import { createUpdateService } from "./createUpdateService";

/** The one of the phone shell. Load it late, and only there. */
export const updateService = createUpdateService(CapacitorUpdater, plugins.CapacitorUpdater.publicKey);
