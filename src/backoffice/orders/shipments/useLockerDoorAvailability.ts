import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAnswer } from "@/kit/data/useAnswer";
import type { PackageDimensions } from "./packageFormats";

export type LockerDoorAvailability =
  | { status: "none" | "verifying" | "unavailable" }
  /** `retry` is for a door that may have been taken since. */
  | { status: "available"; door: string; retry: () => void }
  /** The locker couldn't be asked. */
  | { status: "unknown"; retry: () => void };

/** Whether a locker has a free door for a parcel of this size, and which. */
export function useLockerDoorAvailability(
  lockerId: string | undefined,
  { length_in_cm, width_in_cm, height_in_cm }: PackageDimensions,
): LockerDoorAvailability {
  const { functionsApiClient } = useFunctionsApi();
  const size = new URLSearchParams({ width: width_in_cm, height: height_in_cm, length: length_in_cm });
  const isMeasured = Boolean(width_in_cm && height_in_cm && length_in_cm);
  const request = lockerId && isMeasured ? `/adminHttp/expedibox/getAvailableDoors/${lockerId}?${size}` : undefined;
  const {
    answer: door,
    hasFailed,
    retry,
  } = useAnswer(request, async (path) => {
    const { data } = await functionsApiClient.get<{ position: string }[]>(path);
    return data[0]?.position ?? null;
  });

  if (!request) return { status: lockerId ? "none" : "unavailable" };
  if (door) return { status: "available", door, retry };
  if (hasFailed) return { status: "unknown", retry };
  return { status: door === null ? "unavailable" : "verifying" };
}
