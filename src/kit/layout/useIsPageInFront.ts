import { useState } from "react";
import { useLocation } from "react-router-dom";

/** Whether the address is this page's. Pages left behind stay mounted, and must not lead anybody away from another one. */
export function useIsPageInFront() {
  const { pathname } = useLocation();
  const [ownPathname] = useState(pathname);
  return pathname === ownPathname;
}
