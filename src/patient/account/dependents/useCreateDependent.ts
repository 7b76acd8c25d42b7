/*
 * Sends a new person to the server and recognises them afterwards even if the answer was lost. It
 * notes who was there before the first attempt, so a later search can tell the new person from a
 * namesake. After that come the refetch, the caller's callback and the end of the wizard, in this
 * order; a rejected step skips those after it.
 */
import { useRef } from "react";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { patient_bool_exp } from "@/schema/generated/inputTypes";
import type { PatientQuery } from "@/schema/generated/queryNames";
import type { DependentWizardProps } from "./DependentWizardProps";
import { FindDependentDocument } from "./useCreateDependent.generated";

interface CreateDependentOptions extends DependentWizardProps {
  error: string | ((reason: unknown) => string);
  showSuccess: () => void;
}

/** Returns the function that adds a person to the patient's account. A failure leaves the wizard as it is. */
export function useCreateDependent({
  error,
  showSuccess,
  onClose,
  onCreated,
  skipTransferAndSuccessSteps,
}: CreateDependentOptions) {
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  const sendOnce = useSendOnce();
  const refetch = useRefetch<PatientQuery>();
  // A ref, so that the list outlives renders and retries without causing a render.
  const peopleBefore = useRef<{ uid: string }[]>(undefined);

  const findPeople = useReadNow(FindDependentDocument, (data) => data.patient);

  /** `where` describes the person. Somebody of the account may answer to the same: a father and son, two residents. */
  const create = (body: object, where: patient_bool_exp) =>
    runAction(
      async () => {
        // Filled on the first attempt only. Reading it again on a retry could count a person
        // created by an unanswered attempt as one who was there before.
        peopleBefore.current ??= await findPeople({ where: {} });
        const before = peopleBefore.current ?? [];
        // The first function posts, the second looks for the result: if "a" was there before and
        // the search finds "a" and "b", it returns "b".
        const { uid } = await sendOnce(
          async () => (await functionsApiClient.post<{ uid: string }>("/patientHttp/createDependent", body)).data,
          async () =>
            (await findPeople({ where }))?.find((found) => before.every((person) => person.uid !== found.uid)),
        );
        // Awaited first, so the lists are fresh when the caller learns the uid or the wizard
        // closes.
        await refetch("Account", "Dependents", "Medication", "GetInsurances");
        onCreated?.(uid);
        if (skipTransferAndSuccessSteps) onClose();
        else showSuccess();
      },
      { messages: { error } },
    );
  return { create, isCreating: isRunning };
}
