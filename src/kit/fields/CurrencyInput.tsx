/*
 * Keeps an amount in two forms: text in the box and whole cents in the form. The input is
 * uncontrolled, and its text is written straight to the element, so React doesn't replace a
 * half-typed amount. Typing is read, masked and then reported as cents; a change of the form's
 * value or of the language goes the other way, through `followForm`.
 */
import {
  type ChangeEvent,
  type ComponentProps,
  type ReactNode,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { type FieldValues, useController } from "react-hook-form";
import { useLanguage } from "@/core/translation/useLanguage";
import { readAmount, showCents } from "./amountMask";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { LabelledField } from "./LabelledField";
import styles from "./TextControl.module.css";

type CurrencyInputProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<"input">, keyof FormFieldProps<Values> | "ref"> & {
    icon?: ReactNode;
    allowNegative?: boolean;
  };

/** An amount typed in dollars and held by the form in whole cents. Stands inside the form's provider. */
export function CurrencyInput<Values extends FieldValues>({
  name,
  label,
  icon,
  rules,
  register: _register,
  errors,
  className,
  id = name,
  allowNegative,
  onChange,
  onBlur,
  ...inputProps
}: CurrencyInputProps<Values>) {
  const { field } = useController({ name, rules });
  const language = useLanguage();
  const read = (text: string) => readAmount(text, { language, allowNegative });
  const box = useRef<HTMLInputElement>(null);
  // The box keeps its own text: "$12." and "$12.0" are the same number of cents.
  const [firstText] = useState(() => showCents(field.value));
  // The last text accepted for the box. Refused input falls back to it, and the length of new
  // input is compared with it, so later writes to the box go through `show`, which keeps the two
  // in step.
  const held = useRef(firstText);
  const show = (input: HTMLInputElement, text: string) => {
    held.current = text;
    if (input.value !== text) input.value = text;
  };

  // The form may have got another amount from elsewhere, or the text reads otherwise in another language.
  const followForm = useEffectEvent(() => {
    // An absent value counts as 0 cents. Text that already reads as the form's amount is left
    // alone: with 1200 in the form, "$12." survives the effect that its own typing sets off.
    const cents: number = field.value ?? 0;
    if (box.current && read(box.current.value)?.cents !== cents) show(box.current, showCents(cents));
  });
  useLayoutEffect(() => {
    followForm();
  }, [field.value, language]);

  const handleChange = (event: ChangeEvent<HTMLInputElement>) => {
    const { target } = event;
    const { value } = target;
    // Counted from the end, because masking may add or remove separators before the caret. With 7
    // characters and the caret at 4, 3 stand behind it; if the masked text has 8, the caret goes
    // to 5.
    const charactersAfterCaret = value.length - (target.selectionStart ?? value.length);
    // Who takes a digit out of "1,234.56" breaks up its groups.
    const isShorter = value.length < held.current.length;
    // Taking the 2 out of "1,234.56" leaves "1,34.56". If that can't be read, it is tried again as
    // "134.56". Text that didn't get shorter has no second try.
    const amount = read(value) ?? (isShorter ? read(value.replaceAll(",", "")) : undefined);
    // Must come after the length comparison, since `show` overwrites `held`. Unreadable text is
    // replaced by the last accepted one, and neither the form nor the caller hears of it.
    show(target, amount?.typed ?? held.current);
    const position = Math.max(target.value.length - charactersAfterCaret, 0);
    target.setSelectionRange(position, position);
    if (!amount) return;
    field.onChange(amount.cents);
    onChange?.(event);
  };

  return (
    <LabelledField id={id} label={label} error={findFieldError(errors, name)} className={className}>
      {(names) => (
        <div className={styles.frame}>
          <input
            {...names}
            id={id}
            name={name}
            inputMode="decimal"
            defaultValue={firstText}
            onClick={(event) => event.currentTarget.select()}
            {...inputProps}
            autoComplete="off"
            ref={(input) => {
              box.current = input;
              field.ref(input);
            }}
            className={styles.control}
            onChange={handleChange}
            onBlur={(event) => {
              // On leaving, the text takes its plain form, or the last accepted one if it can't be
              // read. The cents in the form stay as they are.
              show(event.target, read(event.target.value)?.plain ?? held.current);
              field.onBlur();
              onBlur?.(event);
            }}
          />
          {icon && <span className={styles.icon}>{icon}</span>}
        </div>
      )}
    </LabelledField>
  );
}
