/** What tells people apart. Any of it may be missing. */
export interface Identity {
  health_insurance_number?: string | null;
  birthday?: string | null;
  first_name?: string | null;
}

/**
 * Whether two records are of two people, such as a couple with one e-mail address. The first thing that both tell decides;
 * spelling doesn't: "Jean-Noël" is "jean noel".
 */
export function isSomebodyElse(one: Identity, other: Identity) {
  for (const name of ["health_insurance_number", "birthday", "first_name"] as const) {
    const [here, there] = [getLetters(one[name]), getLetters(other[name])];
    if (here && there) return here !== there;
  }
  return false;
}

/** What is left of a name when spelling doesn't count. */
export function getLetters(text: string | null | undefined) {
  const letters = text?.normalize("NFD").replace(/[\p{M}\p{Pd}\s]/gu, "");
  return letters?.toLowerCase();
}
