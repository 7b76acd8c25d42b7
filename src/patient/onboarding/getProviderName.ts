import type { OAuthCredential } from "firebase/auth";
import { titleCase } from "@/core/utilities/titleCase";

/** "Google" for a credential of "google.com". */
export function getProviderName({ providerId }: Pick<OAuthCredential, "providerId">) {
  return titleCase(providerId.split(".")[0] ?? providerId);
}
