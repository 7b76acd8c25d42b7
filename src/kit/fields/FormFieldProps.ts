import type { ReactNode } from "react";
import type { FieldPath, FieldValues, RegisterOptions, UseFormRegister } from "react-hook-form";

/** What every field of a form takes. Anything else it is given goes to its control. */
export interface FormFieldProps<Values extends FieldValues> {
  /** The name of the form value, dotted for a nested one; also the control's id. */
  name: FieldPath<Values>;
  label?: ReactNode;
  rules?: RegisterOptions<Values, FieldPath<Values>>;
  register?: UseFormRegister<Values>;
  /** The form's errors, with texts for messages: see `useFieldProps`. */
  errors?: object;
  className?: string;
}
