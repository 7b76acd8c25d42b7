interface Product {
  name?: string | null;
  strength?: string | null;
}

/** What a product is called without its strength, which many names in the catalogue hold. */
export function getNameWithoutStrength({ name, strength }: Product) {
  return strength ? (name ?? "").replace(strength, "").trim() : (name ?? "");
}

export function getNameWithStrength(product: Product) {
  return [getNameWithoutStrength(product), product.strength].filter(Boolean).join(" ");
}
