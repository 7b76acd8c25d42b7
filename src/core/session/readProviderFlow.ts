import { sessionStore } from "../storage/sessionStore";

interface ProviderFlow {
  operationType?: "login";
  /** The user whom the last attempt at a provider created, if it did. */
  createdUid?: string;
}

/** What this tab remembers of a sign-in that began on the login page. */
export function readProviderFlow() {
  return sessionStore.read<ProviderFlow>("provider-flow");
}
