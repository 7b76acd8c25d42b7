import { useContext } from "react";
import { TrackingContext } from "./TrackingProvider";

/** `trackEvent` hands an event to the tag manager. */
export function useTracking() {
  return useContext(TrackingContext);
}
