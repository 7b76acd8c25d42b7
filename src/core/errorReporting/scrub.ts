const secretKeys = new Set(["authorization", "token", "idtoken", "accesstoken", "refreshtoken", "oobcode", "password"]);
const removed = "[removed]";

/** A copy of anything on its way to error reporting, without credentials: neither named ones nor texts shaped like one. */
export function scrub<Value>(value: Value): Value {
  return scrubAny(value, new Map()) as Value;
}

function scrubAny(value: unknown, seen: Map<object, unknown>): unknown {
  if (typeof value === "string") return scrubText(value);
  if (typeof value !== "object" || value === null) return value;
  const known = seen.get(value);
  if (known) return known;
  if (Array.isArray(value)) {
    const copy: unknown[] = [];
    seen.set(value, copy);
    for (const item of value) copy.push(scrubAny(item, seen));
    return copy;
  }
  const copy: Record<string, unknown> = {};
  seen.set(value, copy);
  for (const [key, item] of Object.entries(value)) {
    copy[scrubText(key)] = secretKeys.has(key.toLowerCase()) ? removed : scrubAny(item, seen);
  }
  return copy;
}

function scrubText(text: string): string {
  return (
    text
      // In an address, also one that stands encoded inside another.
      .replace(/(token|oobCode)(=|%3D)[^&#\s"']*/gi, `$1$2${removed}`)
      // The key at the end of a price quote's link.
      .replace(/(price-request|demande-de-prix)\/(\d+)\/[^/?#\s"']+/g, `$1/$2/${removed}`)
      .replace(/\bBearer\s+[^\s"',;]+/gi, `Bearer ${removed}`)
      .replace(/\beyJ[\w-]{8,}(\.[\w-]*)*/g, removed)
      // Refresh tokens and their like: one long run of letters and digits.
      .replace(/\b(?=[\w-]*\d)(?=[\w-]*[a-z])(?=[\w-]*[A-Z])[\w-]{80,}/g, removed)
  );
}
