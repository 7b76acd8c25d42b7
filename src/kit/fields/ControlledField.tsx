/*
 * Connects a render function to one value of the form: it passes down the value, the handlers and
 * the ref together with the id, label and error text.
 */
import type { ReactNode } from "react";
import { type ControllerRenderProps, type FieldPath, type FieldValues, useController } from "react-hook-form";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";

interface ControlledFieldProps<Values extends FieldValues, Name extends FieldPath<Values>>
  extends Omit<FormFieldProps<Values>, "className"> {
  name: Name;
  children: (props: ControlledProps<Values, Name>) => ReactNode;
}

/**
 * `touched` is fixed to true, so a field that waits for it shows the form's error as soon as there
 * is one.
 */
type ControlledProps<Values extends FieldValues, Name extends FieldPath<Values>> = Omit<
  ControllerRenderProps<Values, Name>,
  "disabled"
> & { id: Name; label: ReactNode; touched: true; error: string | undefined };

/** Binds a field that holds no form value of its own, such as `ProvinceSelect`. Stands inside the form's provider. */
export function ControlledField<Values extends FieldValues, Name extends FieldPath<Values>>({
  name,
  label,
  rules,
  errors,
  children,
}: ControlledFieldProps<Values, Name>) {
  const { field } = useController<Values, Name>({ name, rules: rules as never });
  // `disabled` is left out of what the child gets, in line with `ControlledProps`.
  const { disabled: _disabled, ...props } = field;
  return children({ ...props, id: name, label, touched: true, error: findFieldError(errors, name)?.message });
}
