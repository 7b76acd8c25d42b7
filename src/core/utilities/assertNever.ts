class UnexpectedCaseError extends Error {
  override readonly name = "UnexpectedCaseError";
}

/** Stands where every case has been handled: a case that is added later no longer compiles. */
export function assertNever(value: never): never {
  throw new UnexpectedCaseError(`Unexpected case: ${JSON.stringify(value)}`);
}
