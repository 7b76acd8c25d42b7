import { useRef, useState } from "react";
import { useTenant } from "../tenant/useTenant";
import { createFunctionsApi, type FunctionsApi } from "./createFunctionsApi";

/** The cloud functions for this screen; a switch of the tenant reaches the next request. */
export function useFunctionsApi(): FunctionsApi {
  const { activeTenant } = useTenant();
  const tenant = useRef(activeTenant);
  tenant.current = activeTenant;
  const [api] = useState(() => createFunctionsApi(() => tenant.current));
  return api;
}
