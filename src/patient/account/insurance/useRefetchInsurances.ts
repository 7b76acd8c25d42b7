import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";

/** Returns what brings up to date whatever tells who is insured, once an insurance was added, changed or removed. */
export function useRefetchInsurances() {
  const refetch = useRefetch<PatientQuery>();
  return () =>
    refetch("Dependents", "GetInsurances", "ProfileCompletion", "PublicInsurance", "GetAutonomousPunctualOrderContext");
}
