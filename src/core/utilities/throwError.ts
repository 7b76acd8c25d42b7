/** Carries a thrown value that was no error. */
class ThrownValueError extends Error {
  override readonly name = "ThrownValueError";
}

/** Throws the value itself when it is an error, else an error that carries it. */
export function throwError(value: unknown): never {
  throw value instanceof Error ? value : new ThrownValueError(describe(value));
}

function describe(value: unknown) {
  if (typeof value !== "object" || value === null) return String(value);
  try {
    return JSON.stringify(value);
  } catch {
    return String(value);
  }
}
