import { config_patient_status_enum } from "@/schema/generated/enumerations";
import type { ClientRecord } from "../../ClientRecord";

/** Other systems only get to know clients of whom the pharmacy knows enough. */
export function canBeSentOn({ status }: ClientRecord) {
  return status === config_patient_status_enum.Complete || status === config_patient_status_enum.Dependent;
}
