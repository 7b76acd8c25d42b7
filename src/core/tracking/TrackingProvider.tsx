/*
 * Hands down a function that queues non-empty events on `window.dataLayer`.
 */
import { createContext, type ReactNode } from "react";

/** Named values such as an `event` name, for the tag manager. */
type TrackingEvent = Record<string, unknown>;

declare global {
  interface Window {
    dataLayer?: TrackingEvent[];
  }
}

/**
 * One object for all renders, so consumers don't render again because of it; as the context's
 * default it also serves without a provider.
 */
const tracking = { trackEvent };

export const TrackingContext = createContext(tracking);

export function TrackingProvider({ children }: { children: ReactNode }) {
  return <TrackingContext.Provider value={tracking}>{children}</TrackingContext.Provider>;
}

function trackEvent(event: TrackingEvent) {
  if (Object.keys(event).length === 0) return;
  window.dataLayer ??= [];
  window.dataLayer.push(event);
}
