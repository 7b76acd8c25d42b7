/** One class attribute out of several, leaving out what is absent. */
export function joinClasses(...names: (string | false | null | undefined)[]) {
  return names.filter(Boolean).join(" ") || undefined;
}
