interface ShownError {
  message?: string;
}

/** Follows a dotted name through nested errors; failing that, the whole name is one key. */
export function findFieldError(errors: object | undefined, name: string): ShownError | undefined {
  // The form library has a function for this, but fields also stand on pages that do without it.
  const nested = name.split(".").reduce<unknown>((part, key) => (part as Record<string, unknown>)?.[key], errors);
  return (nested as ShownError | undefined) ?? (errors as Record<string, ShownError> | undefined)?.[name];
}
