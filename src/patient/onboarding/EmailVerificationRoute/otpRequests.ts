import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { OtpVerificationQuery } from "./OtpVerification.generated";

export type OtpRequest = NonNullable<OtpVerificationQuery["account_by_pk"]>["otp_requests"][number];

/** Whether a code of this request can still be entered. */
function isOtpRequestUsable({ is_valid, expires_at }: OtpRequest) {
  return is_valid && Date.now() < parseServerDate(expires_at).getTime();
}

export function findLatestUsableRequest(requests: readonly OtpRequest[]) {
  return requests
    .filter(isOtpRequestUsable)
    .reduce<OtpRequest | undefined>(
      (latest, request) => (latest && latest.created_at >= request.created_at ? latest : request),
      undefined,
    );
}

/** A code that was entered for an earlier address, or for a telephone, says nothing about this one. */
export function hasVerifiedEmail(requests: readonly OtpRequest[], email: string) {
  return requests.some(
    ({ type, contact, verified_at }) =>
      type === "EMAIL" && contact.trim().toLowerCase() === email.trim().toLowerCase() && Boolean(verified_at),
  );
}
