/** Reads a share that somebody typed: "80", "33,5" or "80 %". Undefined for nothing, null for what is no share. */
export function readPercent(text: string): number | undefined | null {
  const digits = text.replace(/[\s%]/g, "").replace(",", ".");
  if (!digits) return undefined;
  const percent = /^\d*\.?\d+$|^\d+\.$/.test(digits) ? Number(digits) : Number.NaN;
  return percent <= 100 ? percent : null;
}
