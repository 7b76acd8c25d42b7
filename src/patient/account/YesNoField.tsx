/*
 * Puts a yes-or-no question into a form as a pair of buttons, of which one can be chosen. Value,
 * error and ref pass through unchanged to `ButtonSelectField`.
 */
import type { ReactNode } from "react";
import type { RefCallBack } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";

/**
 * Each value is also the key of its label in the `common` translations, so renaming one means
 * renaming the key there.
 */
export type YesNo = "yes" | "no";

interface YesNoFieldProps {
  name: string;
  label: ReactNode;
  help?: string;
  /** Null until there is an answer. */
  value: YesNo | null;
  onChange: (value: YesNo) => void;
  error?: string;
  ref: RefCallBack;
}

/** A question with two answers, inside a `ControlledField`. */
export function YesNoField({ name, label, help, value, onChange, error, ref }: YesNoFieldProps) {
  const { t } = useTranslation("common");
  return (
    <ButtonSelectField
      unique
      isControlCentered={false}
      options={(["yes", "no"] as const).map((answer) => ({ value: answer, label: t(answer) }))}
      {...{ name, label, help, value, onChange, error, ref }}
    />
  );
}
