/*
 * Appends the campaign parameters of an address, with the current time, to a list in local
 * storage; an address without any leaves the list as it was.
 */
import { localStore } from "@/core/storage/localStore";
import { filterReferralSources } from "./filterReferralSources";

/** Remembers the campaign that an address names. */
export function captureReferralSource({ search }: { search: string }) {
  const parameters = new URLSearchParams(search);
  const keys = new Set([...parameters.keys()].filter((key) => key.startsWith("utm_") || key === "gclid"));
  if (keys.size === 0) return;

  const captured = [...keys].map((key) => {
    // A repeated key is stored as an array. For the known attribution keys `filterReferralSources`
    // then rejects the entry, so it also disappears at the next write.
    const values = parameters.getAll(key);
    return [key, values.length > 1 ? values : values[0]];
  });
  localStore.write("referral_sources", [
    ...filterReferralSources(localStore.read("referral_sources")),
    { ...Object.fromEntries(captured), timestamp: Date.now() },
  ]);
}
