import { capitalize } from "./capitalize";

const smallParticles = new Set("da das de del della delle den der di do dos du el la van von y".split(" "));
const lettersAfterName: Record<string, string> = { phd: "PhD", md: "MD", rn: "RN", dds: "DDS", dvm: "DVM", mba: "MBA" };
/** Surnames that merely begin like the Scottish prefix. */
const notScottish =
  /^(mach(ado|ar|ell|en|iel|in|lin|on)|maci(as|ulis|n)|mack(el|ell|en|enzie|ey|ie|le|ley|lin|intosh)?|macomber|macquarie|macy)$/;

/**
 * Gives a personal name its capitals: "JEAN-PIERRE" becomes "Jean-Pierre", "mcdonald" "McDonald", "de la cruz"
 * "de la Cruz". A name that somebody wrote with care ("McKay", "LeBlanc") stays as it is.
 */
export function nameCase(name: string): string {
  if (/^\p{Lu}/u.test(name) && /\p{Ll}/u.test(name)) return name;
  const words = name.toLowerCase().split(/(\s+)/);
  return words.map((word, index) => caseWord(word, index === 0, index === words.length - 1)).join("");
}

function caseWord(word: string, isFirst: boolean, isLast: boolean) {
  if (!isLast && smallParticles.has(word)) return word;
  if (!isFirst && isLast) {
    const letters = lettersAfterName[word.replaceAll(".", "")];
    if (letters) return letters;
    if (/^(?=..)x{0,3}(ix|iv|v?i{0,3})$/.test(word)) return word.toUpperCase();
  }
  return word.replace(/(^|[-'’.,(])(\p{L}+)/gu, (_, before: string, letters: string) => before + caseLetters(letters));
}

function caseLetters(letters: string) {
  const prefix =
    /^mc(?=..)/.exec(letters) ?? (notScottish.test(letters) ? null : /^mac(?=\p{L}{2,}[^aciozj]$)/u.exec(letters));
  const start = prefix?.[0] ?? "";
  return capitalize(start) + capitalize(letters.slice(start.length));
}
