/*
 * Finds where a person goes after the questionnaire: a patient goes home, a lead to "login" if
 * their email has sign-in methods and to "sign-up" if not. The lookup also writes those methods
 * into the stored lead data.
 */
import { fetchSignInMethodsForEmail } from "firebase/auth";
import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useAuth } from "@/core/session/useAuth";
import { readAcquisitionLeadData, writeAcquisitionLeadData } from "../../onboarding/leads/acquisitionLeadData";

/** Where somebody goes once the questionnaire is done. Undefined until that is known. */
export function useRedirectionRoute() {
  const { isPatient, isAcquisitionLead } = useAuth();
  const [leadRoute, setLeadRoute] = useState<"login" | "sign-up">();

  useEffect(() => {
    if (isPatient || !isAcquisitionLead) return;
    // Set by the cleanup, so an answer that arrives after unmounting or a change of role is
    // dropped.
    let isLeft = false;
    void findSignInMethods().then((methods) => {
      if (!isLeft) setLeadRoute(methods.length > 0 ? "login" : "sign-up");
    });
    return () => {
      isLeft = true;
    };
  }, [isPatient, isAcquisitionLead]);

  return isPatient ? "home" : leadRoute;
}

/** The sign-in page offers the lead what is found here. */
async function findSignInMethods() {
  const lead = readAcquisitionLeadData();
  const signInMethods = lead?.email ? await askForSignInMethods(lead.email) : [];
  if (lead) writeAcquisitionLeadData({ ...lead, signInMethods });
  return signInMethods;
}

function askForSignInMethods(email: string) {
  return fetchSignInMethodsForEmail(getFirebaseAuth(), email).catch((error) => {
    // A failed request counts as no methods: the lead goes on to "sign-up" instead of waiting
    // without end.
    reportError(error);
    return [];
  });
}
