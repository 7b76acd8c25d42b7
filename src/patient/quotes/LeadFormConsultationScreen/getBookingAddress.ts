import type { BuildConfig } from "@/core/config/readBuildConfig";
import type { Language } from "@/core/translation/language";

/** The calendar for renewal calls. The number to call is filled in there already. */
export function getBookingAddress(
  { baseUrl, rxRenewalEnPath, rxRenewalFrPath }: BuildConfig["calendly"],
  language: Language,
  phoneNumber: string | null | undefined,
) {
  const query = new URLSearchParams({ hide_gdpr_banner: "1", ...(phoneNumber && { location: phoneNumber }) });
  return `${baseUrl}${language === "fr" ? rxRenewalFrPath : rxRenewalEnPath}?${query}`;
}
