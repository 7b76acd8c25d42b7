import { type FieldErrors, type FieldValues, type Resolver, set } from "react-hook-form";

/** Lets a form be checked by a plain function that gives an error code for each wrong field, under its dotted path. */
export function resolveCodes<Values extends FieldValues>(
  validate: (values: Values) => Record<string, string>,
): Resolver<Values> {
  return (values) => {
    const codes = Object.entries(validate(values));
    if (codes.length === 0) return { values, errors: {} };
    const errors: FieldErrors<Values> = {};
    for (const [path, message] of codes) set(errors, path, { type: "validate", message });
    return { values: {}, errors };
  };
}
