import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import type { PackageDimensions } from "./packageFormats";

export type LockerDoorAvailability =
  { status: "none" | "verifying" | "unavailable" } | { status: "available"; door: string };

/** Whether a locker has a free door for a parcel of this size, and which. */
export function useLockerDoorAvailability(
  lockerId: string | undefined,
  { length_in_cm, width_in_cm, height_in_cm }: PackageDimensions,
): LockerDoorAvailability {
  const { functionsApiClient } = useFunctionsApi();
  const size = new URLSearchParams({ width: width_in_cm, height: height_in_cm, length: length_in_cm });
  const isMeasured = Boolean(width_in_cm && height_in_cm && length_in_cm);
  const request = lockerId && isMeasured ? `/adminHttp/expedibox/getAvailableDoors/${lockerId}?${size}` : undefined;
  const [answer, setAnswer] = useState<{ request: string; door?: string }>();

  useEffect(() => {
    if (!request) return;
    let isCurrent = true;
    functionsApiClient
      .get<{ position: string }[]>(request)
      .then(({ data }) => data[0]?.position, reportError)
      .then((door) => isCurrent && setAnswer({ request, door: door || undefined }));
    return () => {
      isCurrent = false;
    };
  }, [functionsApiClient, request]);

  if (!request) return { status: "none" };
  if (answer?.request !== request) return { status: "verifying" };
  return answer.door ? { status: "available", door: answer.door } : { status: "unavailable" };
}
