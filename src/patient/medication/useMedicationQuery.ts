import { useQuery } from "@apollo/client/react";
import { MedicationDocument, type MedicationQuery, type MedicationQueryVariables } from "./Medication.generated";

/** The medication of a patient and of their dependents, with what still waits to become some. */
export function useMedicationQuery(options: useQuery.Options<MedicationQuery, MedicationQueryVariables>) {
  return useQuery(MedicationDocument, { notifyOnNetworkStatusChange: false, ...options });
}
