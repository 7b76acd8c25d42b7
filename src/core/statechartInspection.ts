import type { InspectionEvent, Observer } from "xstate";
import { outsideAddresses } from "./outsideAddresses";

let inspector: Observer<InspectionEvent> | undefined;

/** Opens the inspector in a window of its own, for those who work on a statechart. */
export async function startStatechartInspection() {
  const { createBrowserInspector } = await import("@statelyai/inspect");
  inspector = createBrowserInspector({ url: outsideAddresses.statechartInspector, iframe: null })
    .inspect as typeof inspector;
}

/** Every statechart gets this as its `inspect` option; it leads nowhere while the inspection is off. */
export function inspectStatechart(event: InspectionEvent) {
  inspector?.next?.(event);
}
