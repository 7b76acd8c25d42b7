import { useContext } from "react";
import { fail } from "../utilities/fail";
import { TenantContext, type TenantContextValue } from "./TenantProvider";

/** The pharmacy that the application works for. */
export function useTenant(): TenantContextValue {
  return useContext(TenantContext) ?? fail("No active tenant");
}
