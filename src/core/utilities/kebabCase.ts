/** Gives a camel-case word the form of a route name: "creditCards" gives "credit-cards". */
export function kebabCase(word: string) {
  return word.replace(/([a-z])([A-Z])/g, "$1-$2").toLowerCase();
}
