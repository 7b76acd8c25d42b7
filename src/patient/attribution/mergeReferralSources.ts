import { parseISO } from "date-fns";
import { localStore } from "@/core/storage/localStore";
import { attributionKeys, filterReferralSources, hasAttribution, type ReferralSource } from "./filterReferralSources";

/** What the marketing site, this browser and `extra` know of a visitor's visits: oldest first, one for each moment. */
export function mergeReferralSources(extra: unknown = []): ReferralSource[] {
  const known = [
    ...readCookie().flatMap(toReferralSource),
    ...filterReferralSources(localStore.read("referral_sources")),
    ...filterReferralSources(extra),
  ].sort((one, other) => one.timestamp - other.timestamp);
  return known.filter((source, index) => source.timestamp !== known[index - 1]?.timestamp);
}

/** The marketing site leaves its visits in a cookie. */
function readCookie(): unknown[] {
  const entry = document.cookie.split("; ").find((cookie) => cookie.startsWith("wix_utm_params="));
  try {
    const value: unknown = JSON.parse(decodeURIComponent(entry?.slice("wix_utm_params=".length) ?? ""));
    return Array.isArray(value) ? value : [];
  } catch {
    return [];
  }
}

function toReferralSource(value: unknown): ReferralSource[] {
  if (!hasAttribution(value) || !("date" in value) || typeof value.date !== "string") return [];
  const timestamp = parseISO(value.date).getTime();
  if (Number.isNaN(timestamp)) return [];
  const attribution = attributionKeys.flatMap((key) => (key in value ? [[key, value[key]]] : []));
  return [{ ...Object.fromEntries(attribution), timestamp }];
}
