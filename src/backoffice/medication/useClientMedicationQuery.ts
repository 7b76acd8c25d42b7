import { useQuery } from "@apollo/client/react";
import {
  ClientMedicationDocument,
  type ClientMedicationQuery,
  type ClientMedicationQueryVariables,
} from "./ClientMedication.generated";

/**
 * The medication of a client and of their dependents. The records carry no owner: whoever asks whether one can be renewed
 * adds the patient, or the date of the automatic renewal is not known.
 */
export function useClientMedicationQuery(
  options: useQuery.Options<ClientMedicationQuery, ClientMedicationQueryVariables>,
) {
  return useQuery(ClientMedicationDocument, options);
}
