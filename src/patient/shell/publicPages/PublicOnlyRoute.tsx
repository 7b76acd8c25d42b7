import type { ComponentType } from "react";
import { Navigate } from "react-router-dom";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";

/** Shows a page to people who are not signed in yet; others go on to where they were heading. */
export function PublicOnlyRoute({ component: Page }: { component: ComponentType }) {
  const { isUserAnonymous, isAcquisitionLead } = useAuth();
  if (isUserAnonymous || isAcquisitionLead) return <Page />;
  return <Navigate to={sessionStore.read<string>("redirectTo") ?? "/"} replace />;
}
