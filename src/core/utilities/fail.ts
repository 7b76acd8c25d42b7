/** Marks a state that the code holds to be impossible. */
class ImpossibleError extends Error {
  override readonly name = "ImpossibleError";
}

/** Throws; serves as the fallback of a value that must be present: `value ?? fail("No value")`. */
export function fail(message?: string): never {
  throw new ImpossibleError(message);
}
