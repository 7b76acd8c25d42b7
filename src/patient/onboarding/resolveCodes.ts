import type { FieldErrors, FieldValues, Resolver } from "react-hook-form";

/** Lets a form be checked by a plain function from its values to error codes by field. */
export function resolveCodes<Values extends FieldValues>(
  validate: (values: Values) => Partial<Record<keyof Values, string>>,
): Resolver<Values> {
  return (values) => {
    const codes = Object.entries(validate(values));
    if (codes.length === 0) return { values, errors: {} };
    const errors = Object.fromEntries(codes.map(([field, message]) => [field, { type: "validate", message }]));
    return { values: {}, errors: errors as FieldErrors<Values> };
  };
}
