import { type FieldErrors, type FieldValues, get, type Resolver, set } from "react-hook-form";
import { getLongestText } from "./getLongestText";

/**
 * Lets a form be checked by a plain function that gives an error code for each wrong field, under its dotted path. No
 * text may be longer than the back end keeps.
 */
export function resolveCodes<Values extends FieldValues>(
  validate: (values: Values) => Record<string, string>,
): Resolver<Values> {
  return (values, _context, { names = [] }) => {
    const errors: FieldErrors<Values> = {};
    for (const name of names) {
      const value: unknown = get(values, name);
      if (typeof value === "string" && value.length > getLongestText(name)) set(errors, name, { type: "maxLength" });
    }
    for (const [path, message] of Object.entries(validate(values))) set(errors, path, { type: "validate", message });
    return Object.keys(errors).length === 0 ? { values, errors: {} } : { values: {}, errors };
  };
}
