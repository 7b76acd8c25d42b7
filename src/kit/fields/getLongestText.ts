/** How many characters the back end keeps of what is typed into a field: names are shorter than notes. */
export function getLongestText(name: string) {
  return /name$/i.test(name) ? 200 : 10_000;
}
