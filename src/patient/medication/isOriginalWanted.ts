import type { original_prescriptionFragment } from "./Medication.generated";

/** Whether the pharmacy still needs the paper of which somebody has sent a photo. */
export function isOriginalWanted({ status, prescription_uploads }: original_prescriptionFragment) {
  const isReceived = prescription_uploads.some((upload) => upload.physical_prescription_received);
  return !isReceived && !["REFUSED", "CLIENT_CANCELLED", "ADMIN_CANCELLED"].includes(status);
}
