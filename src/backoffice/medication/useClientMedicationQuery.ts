import { useQuery } from "@apollo/client/react";
import { ClientMedicationDocument } from "./ClientMedication.generated";

/**
 * The medication of a client and of their dependents, as others change it. The records carry no owner: whoever asks whether
 * one can be renewed adds the patient, or the date of the automatic renewal is not known.
 */
export function useClientMedicationQuery(uid: string) {
  return useQuery(ClientMedicationDocument, {
    variables: { uid },
    pollInterval: 30_000,
    skipPollAttempt: () => document.hidden,
  });
}
