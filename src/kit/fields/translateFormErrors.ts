import type { FieldError, FieldErrors, FieldValues } from "react-hook-form";
import { getLongestText } from "./getLongestText";

interface FormWithErrors<Values extends FieldValues> {
  errors: FieldErrors<Values>;
}

/**
 * Turns the codes that validation rules answer with into texts, each found under "<prefix>.<field>.errors.<code>".
 * Groups of fields keep their errors as they are, since their rules carry ready texts, and so does what somebody else has
 * changed meanwhile; repeated groups are left out.
 */
export function translateFormErrors<Values extends FieldValues>(
  { errors }: FormWithErrors<Values>,
  t: (key: never, values?: never) => string,
  prefix: string,
): FieldErrors<Values> {
  // Read as a plain record: the form library's own type takes the compiler seconds to unfold.
  const translated = Object.entries(errors as Record<string, unknown>)
    .filter(([field, error]) => field && error && !Array.isArray(error))
    .map(([field, error]) => {
      if (!isFieldError(error) || error.type === "changedMeanwhile") return [field, error];
      if (error.type === "maxLength") {
        const values = { length: getLongestText(field) };
        return [field, { ...error, message: t("common:tooLong" as never, values as never) }];
      }
      const key = `${prefix}.${field}.errors.${error.message || error.type}`;
      return [field, { ...error, message: t(key as never) }];
    });
  return Object.fromEntries(translated) as FieldErrors<Values>;
}

function isFieldError(error: unknown): error is FieldError {
  return typeof (error as FieldError).type === "string";
}
