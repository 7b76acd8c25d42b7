/*
 * Works out what signing up means for the current visitor. A pending credential comes first, then
 * nobody or an anonymous user, then a lead by the roles in the token; whoever is left is invalid.
 * The hook waits until the lead's link and the linking state are settled, decides in an effect and
 * keeps the answer in state. Callers get undefined until then.
 */
import type { ApolloClient } from "@apollo/client";
import { getIdTokenResult, type User } from "firebase/auth";
import { useEffect, useEffectEvent, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import type { FunctionsApiClient } from "@/core/functions/createFunctionsApi";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { getHasuraClaims, readSignedInState } from "@/core/session/readSignedInState";
import { useAuth } from "@/core/session/useAuth";
import { useTenant } from "@/core/tenant/useTenant";
import { type AcquisitionLeadData, readAcquisitionLeadData } from "../leads/acquisitionLeadData";
import { askForLeadOrigin, type LeadOrigin } from "../leads/askForLeadOrigin";
import { type CredentialLinkingState, useCredentialLinkingState } from "../useCredentialLinkingState";

export type SignUpScenario =
  | { type: "account-creation" }
  | ({ type: "credential-linking" } & CredentialLinkingState)
  | AcquisitionLeadRoleUpgrade
  | { type: "invalid" };

/** A lead gives the account that the link opened a password, and so becomes a patient. */
export type AcquisitionLeadRoleUpgrade = { type: "acquisition-lead-role-upgrade"; token: string } & LeadOrigin &
  Partial<Pick<AcquisitionLeadData, "email" | "initialToken">>;

/**
 * What signing up means for whoever is on the page. Decided once: signing up changes the role, and must not change the
 * scenario under way.
 */
export function useSignUpScenario(isSigningInWithAcquisitionLeadToken: boolean): SignUpScenario | undefined {
  const { activeTenant } = useTenant();
  const { isUserAnonymous } = useAuth();
  const { functionsApiClient } = useFunctionsApi();
  const loadClient = useGraphqlClient();
  const linkingState = useCredentialLinkingState();
  const [scenario, setScenario] = useState<SignUpScenario>();
  const [failure, setFailure] = useState<unknown>();
  // An undefined linkingState is still being read, while null means that there is none. Setting
  // the scenario closes this for good, so a role that changes during the sign-up starts no second
  // decision.
  const isOpen = !isSigningInWithAcquisitionLeadToken && linkingState !== undefined && !scenario;

  // As an effect event it reads the latest tenant and clients without making the effect run again
  // when they change.
  const decideNow = useEffectEvent(() => decide(linkingState ?? null, activeTenant, functionsApiClient, loadClient));
  useEffect(() => {
    if (!isOpen) return;
    // An answer that arrives after the page is left, or after isOpen has changed, is dropped.
    let isLeft = false;
    decideNow().then(
      (decided) => !isLeft && setScenario(decided),
      (error) => !isLeft && setFailure(error),
    );
    return () => {
      isLeft = true;
    };
  }, [isOpen]);

  // Thrown while rendering, so that an error boundary can catch it; a rejected promise would not
  // reach one.
  if (failure) throw failure;
  // Whoever was refused here and signed out begins anew.
  return scenario?.type === "invalid" && isUserAnonymous ? accountCreation : scenario;
}

const accountCreation = { type: "account-creation" } as const;

async function decide(
  linkingState: CredentialLinkingState | null,
  tenant: string,
  functionsApiClient: FunctionsApiClient,
  loadClient: () => Promise<ApolloClient>,
): Promise<SignUpScenario> {
  if (linkingState) return { type: "credential-linking", ...linkingState };
  const { currentUser } = getFirebaseAuth();
  if (!currentUser || currentUser.isAnonymous) return accountCreation;

  const { token, isAcquisitionLead, isPatient } = await readRoles(currentUser, tenant, functionsApiClient);
  // Somebody signed in who is no lead, or who is a patient already, has nothing to sign up for.
  if (!isAcquisitionLead || isPatient) return { type: "invalid" };
  const { email, initialToken } = readAcquisitionLeadData() ?? {};
  const origin = await loadClient()
    .then((client) => askForLeadOrigin(client, currentUser.uid))
    .catch((error) => {
      // It only chooses a text.
      reportError(error);
      // Spreading an empty object adds nothing, so the upgrade goes on without the origin.
      return {};
    });
  return { type: "acquisition-lead-role-upgrade", token, email, initialToken, ...origin };
}

/** The back end may not have worked out yet what somebody new may do. */
async function readRoles(user: User, tenant: string, functionsApiClient: FunctionsApiClient) {
  let result = await getIdTokenResult(user);
  if (!getHasuraClaims(result, tenant)) {
    await functionsApiClient.post("/setCustomClaims");
    // Claims are part of the token, so the cached one would still lack them. Passing true fetches
    // a new token after the back end has set them.
    result = await getIdTokenResult(user, true);
  }
  return readSignedInState(user, result, tenant);
}
