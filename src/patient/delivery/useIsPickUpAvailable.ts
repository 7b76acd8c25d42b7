import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useProgramEnrollments } from "../profile/ProgramEnrollmentsProvider";

/** Whether the patient can have parcels brought to a locker. */
export function useIsPickUpAvailable() {
  const { featureFlags } = useRuntimeConfig();
  const { hasExpediboxProgramEnrollment } = useProgramEnrollments();
  return Boolean(featureFlags.expediboxPickUp) && hasExpediboxProgramEnrollment;
}
