import {
  type FieldError,
  type FieldPath,
  type FieldValues,
  get,
  type RegisterOptions,
  type UseFormReturn,
} from "react-hook-form";
import { useTranslation } from "react-i18next";
import { getLongestText } from "@/kit/fields/getLongestText";
import { translateFormErrors } from "@/kit/fields/translateFormErrors";
import type { TextPrefix } from "@/translations/textTypes";

type ShownErrors = Record<string, { message?: string } | undefined>;

/**
 * Returns the function that gives a field its name, its rules and its texts: for `email` the label stands under
 * "<prefix>.email.label", the text of an error under "<prefix>.email.errors.<code>". Fields of a list share theirs.
 *
 *     const fieldProps = useFieldProps(form, "login:form.fields");
 *     <InputField {...fieldProps("email", requiredRule)} type="email" />
 */
export function useFieldProps<Values extends FieldValues, Prefix extends string>(
  { register, formState }: UseFormReturn<Values>,
  prefix: Prefix & TextPrefix<Prefix>,
) {
  const { t, i18n } = useTranslation();

  return <Name extends FieldPath<Values>>(name: Name, rules?: RegisterOptions<Values, Name>) => {
    const path = name.split(".");
    const field = path.pop()!;
    const groupPrefix = [prefix, ...path.filter((part) => !/^\d+$/.test(part))].join(".");
    const error: FieldError | undefined = get(formState.errors, name);
    const errors: ShownErrors = translateFormErrors({ errors: { [field]: error } }, t, groupPrefix);
    const labelKey = `${groupPrefix}.${field}.label`;

    return {
      name,
      label: i18n.exists(labelKey) ? t(labelKey as never) : undefined,
      rules: { maxLength: getLongestText(field), ...rules } as RegisterOptions<Values>,
      register,
      errors: { [name]: errors[field] } as ShownErrors,
    };
  };
}
