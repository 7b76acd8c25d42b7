import type { ComponentType } from "react";
import { Navigate } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { hasLeadToMerge } from "../../onboarding/leads/acquisitionLeadData";

/** Shows a page to people who are not signed in yet; others go on to where they were heading. */
export function PublicOnlyRoute({ component: Page }: { component: ComponentType }) {
  const { authState, isUserAnonymous, isAcquisitionLead } = useAuth();
  if (isUserAnonymous || isAcquisitionLead) return <Page />;
  // Only that page brings the lead's data into the account.
  if (authState.status === "in" && hasLeadToMerge(authState.user.uid)) return <RouteRedirect to="redirection" />;
  return <Navigate to={sessionStore.read<string>("redirectTo") ?? "/"} replace />;
}
