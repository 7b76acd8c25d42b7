/** The name of a saved card's type; none for a code that we don't know. */
export function cardBrandName(cardType: string | null | undefined): string | undefined {
  return brandNames[cardType ?? ""];
}

const brandNames: Partial<Record<string, string>> = {
  VI: "Visa",
  MC: "Mastercard",
  // The payment service says AM; some older cards were saved with AE.
  AM: "American Express",
  AE: "American Express",
};
