import { useAuth } from "@/core/session/useAuth";
import { type AcquisitionLeadData, readAcquisitionLeadData } from "../leads/acquisitionLeadData";
import type { LeadOrigin } from "../leads/askForLeadOrigin";
import { useAcquiredPatientOrigin } from "../leads/useAcquiredPatientOrigin";
import { type CredentialLinkingState, useCredentialLinkingState } from "../useCredentialLinkingState";

export type LoginScenario =
  | { type: "sign-in" }
  | ({ type: "credential-linking" } & CredentialLinkingState)
  /** A lead who has an account from before brings the request along. */
  | ({ type: "acquired-account-merge" } & LeadOrigin & Partial<AcquisitionLeadData>);

/** What signing in means for whoever is on the page; nothing as long as that is open. */
export function useLoginScenario(isSigningInWithAcquisitionLeadToken: boolean): LoginScenario | undefined {
  const { isAcquisitionLead } = useAuth();
  const linkingState = useCredentialLinkingState();
  const origin = useAcquiredPatientOrigin();

  if (isSigningInWithAcquisitionLeadToken || linkingState === undefined) return undefined;
  if (isAcquisitionLead) return { type: "acquired-account-merge", ...origin, ...readAcquisitionLeadData() };
  if (linkingState) return { type: "credential-linking", ...linkingState };
  return { type: "sign-in" };
}
