import { localStore } from "../storage/localStore";

const entry = "staff-language";

/**
 * The addresses of the back office are the same in both languages, and staff also open pages in the language of a patient.
 * So what they have chosen for themselves has a place of its own.
 */
export function readStaffLanguage() {
  return isInBackOffice() ? localStore.read<string>(entry) : undefined;
}

/** `isOnWayIn`: chosen by hand where staff sign in, too. */
export function keepStaffLanguage(language: string, isOnWayIn = false) {
  if (isInBackOffice() || isOnWayIn) localStore.writeText(entry, language);
}

function isInBackOffice() {
  return window.location.pathname.startsWith("/admin");
}
