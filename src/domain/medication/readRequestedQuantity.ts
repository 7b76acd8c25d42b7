/** How long one fill is to last, as screens offer it. `OTHER` stands for what the person wrote instead. */
export const requestedQuantities = ["28_DAYS", "56_DAYS", "84_DAYS", "OTHER"] as const;

type RequestedQuantity = (typeof requestedQuantities)[number];

interface ReadQuantity {
  /** Nothing when no quantity was asked for. */
  code?: RequestedQuantity;
  /** The person's own words. */
  text?: string;
}

const shortCodes: Record<string, RequestedQuantity> = { F28: "28_DAYS", F56: "56_DAYS", F84: "84_DAYS" };

/** Reads the column in which two sets of codes and free texts stand side by side. */
export function readRequestedQuantity(stored: string | null | undefined): ReadQuantity {
  if (!stored) return {};
  const code = shortCodes[stored] ?? requestedQuantities.find((quantity) => quantity === stored);
  return code ? { code } : { code: "OTHER", text: stored };
}
