import { useEffect, useState } from "react";
import { addBreadcrumb } from "@/core/errorReporting/addBreadcrumb";
import { reportError } from "@/core/errorReporting/reportError";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useMyProfileQuery } from "../../shell/profile/useMyProfileQuery";
import { createPatientProfilePatiently } from "./createPatientProfile";

/** Makes the patient record of whoever has signed up and has none. `retry` is there once that has failed. */
export function useCreatePatientProfile() {
  const { authState, isPatient, isAdmin, isParentSession } = useAuthenticatedFirebaseAuth();
  const { user } = authState;
  const { data, error } = useMyProfileQuery({ variables: { uid: user.uid }, skip: !isPatient });
  const loadClient = useGraphqlClient();
  const [state, setState] = useState<"idle" | "running" | "failed">("idle");
  if (!data && error) throw error;

  const isAccountCreated = Boolean(data?.patient_by_pk);
  const isMissing = Boolean(data) && !isAccountCreated && !isAdmin && !isParentSession;

  useEffect(() => {
    if (!isMissing || state !== "idle") return;
    const create = async () => {
      setState("running");
      addBreadcrumb({ category: "sign-up", message: "Auto creating account" });
      try {
        await createPatientProfilePatiently(await loadClient(), user);
        setState("idle");
      } catch (failure) {
        reportError(failure);
        setState("failed");
      }
    };
    create();
  }, [isMissing, state]);

  return { isAccountCreated, retry: state === "failed" ? () => setState("idle") : undefined };
}
