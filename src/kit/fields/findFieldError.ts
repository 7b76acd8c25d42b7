import { get } from "react-hook-form";

interface ShownError {
  message?: string;
}

/** Follows a dotted name through nested errors; failing that, the whole name is one key. */
export function findFieldError(errors: object | undefined, name: string): ShownError | undefined {
  return get(errors, name) ?? findFieldErrorByKey(errors, name);
}

export function findFieldErrorByKey(errors: object | undefined, name: string): ShownError | undefined {
  return (errors as Record<string, ShownError> | undefined)?.[name];
}
