import { type AuthCredential, linkWithCredential, signInWithCustomToken, type User } from "firebase/auth";
import { addBreadcrumb } from "@/core/errorReporting/addBreadcrumb";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { useAuth } from "@/core/session/useAuth";
import { fail } from "@/core/utilities/fail";
import { sleep } from "@/core/utilities/sleep";
import { removeAcquisitionLeadData } from "../leads/acquisitionLeadData";
import { exchangeLeadLinkToken } from "../leads/exchangeLeadLinkToken";
import type { AcquisitionLeadRoleUpgrade } from "./useSignUpScenario";

/** Returns how a lead becomes a patient: the account that the link opened gets a password. */
export function useLeadUpgrade() {
  const { setIsRedirecting } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const { functionsApiClient } = useFunctionsApi();
  const loadClient = useGraphqlClient();

  /** The sign-in service wants a fresh sign-in after some minutes: the link's token gives one. */
  const linkPassword = async (lead: User, credential: AuthCredential, initialToken = "") => {
    try {
      return await linkWithCredential(lead, credential);
    } catch (error) {
      if (!isFirebaseError(error) || error.code !== "auth/requires-recent-login") throw error;
      const token = await exchangeLeadLinkToken(initialToken, functionsApiClient);
      const { user } = await signInWithCustomToken(getFirebaseAuth(), token);
      return await linkWithCredential(user, credential);
    }
  };

  /** Says whether the address needs no code, being the one that the link was sent to. */
  const verifyEmail = async (user: User, originAccountToken: string) => {
    await user.getIdToken(true);
    try {
      await functionsApiClient.post("/patientHttp/autoVerifyAcquiredPatientEmail", { originAccountToken });
      trace("Email was automatically verified");
      return true;
    } catch (error) {
      if (!(error instanceof HttpError) || error.status !== 403) throw error;
      trace("Email address different from payload, redirecting to OTP verification page");
      return false;
    }
  };

  const finish = async (user: User, leadToken: string) => {
    if (!(await verifyEmail(user, leadToken))) return "verification";
    const { createPatientProfilePatiently } = await import("../profile/createPatientProfile");
    await createPatientProfilePatiently(await loadClient(), user);
    trace("Patient account creation was successful");
    return "home";
  };

  /** With a password the lead is a patient; the next page reads the new role from the token. */
  const renewRole = async (user: User) => {
    await functionsApiClient.post("/setCustomClaims");
    await user.getIdToken(true);
  };

  return async ({ initialToken }: AcquisitionLeadRoleUpgrade, credential: AuthCredential) => {
    const lead = getFirebaseAuth().currentUser ?? fail("Nobody is signed in");
    // Taken now: it proves whose lead this was, and the next one already names a patient.
    const leadToken = await lead.getIdToken(true);
    await sleep(500);
    const { user } = await linkPassword(lead, credential, initialToken);
    trace("Successfully linked credentials");
    setIsRedirecting(true);
    // The account exists from here on: whatever fails, the verification page makes up for.
    const nextPage = await finish(user, leadToken).catch((error) => {
      reportError(error);
      return "verification" as const;
    });
    await renewRole(user).catch(reportError);
    removeAcquisitionLeadData();
    window.location.assign(getRouteByName(nextPage).path);
  };
}

function trace(message: string) {
  addBreadcrumb({ category: "sign-up", level: "info", message });
}
