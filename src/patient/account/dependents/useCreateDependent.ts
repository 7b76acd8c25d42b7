import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import type { DependentWizardProps } from "./DependentWizardProps";

interface CreateDependentOptions extends DependentWizardProps {
  error: string;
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
  const refetch = useRefetch<PatientQuery>();

  const create = (body: object) =>
    runAction(
      async () => {
        const { data } = await functionsApiClient.post<{ uid: string }>("/patientHttp/createDependent", body);
        await refetch("Account", "Dependents", "Medication", "GetInsurances");
        onCreated?.(data.uid);
        if (skipTransferAndSuccessSteps) onClose();
        else showSuccess();
      },
      { messages: { error } },
    );
  return { create, isCreating: isRunning };
}
