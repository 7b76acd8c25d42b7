import { useState } from "react";
import { useTenant } from "../tenant/useTenant";
import { useLatest } from "../utilities/useLatest";
import { createFunctionsApi, type FunctionsApi } from "./createFunctionsApi";

/** The cloud functions for this screen; a switch of the tenant reaches the next request. */
export function useFunctionsApi(): FunctionsApi {
  const { activeTenant } = useTenant();
  const tenant = useLatest(activeTenant);
  const [api] = useState(() => createFunctionsApi(() => tenant.current));
  return api;
}
