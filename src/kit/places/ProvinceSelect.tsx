/*
 * Turns the fixed list of codes into translated options for a select, and lets callers deal in a
 * bare code or null instead of option objects. The code is matched to its option on the way in and
 * taken out of the chosen option on the way out.
 */
import { useTranslation } from "react-i18next";
import type { GroupBase } from "react-select";
import { SelectField, type SelectFieldProps } from "@/kit/fields/SelectField";
import { provinces } from "./provinces";

interface ProvinceOption {
  value: string;
  label: string;
}

type SelectProps = SelectFieldProps<ProvinceOption, false, GroupBase<ProvinceOption>>;

type ProvinceSelectProps = Omit<SelectProps, "options" | "value" | "onChange"> & {
  value?: string | null;
  onChange?: (province: string | null) => void;
};

/** A select of the provinces and territories; its value is the two-letter code. */
export function ProvinceSelect({ label, value, onChange, ...selectProps }: ProvinceSelectProps) {
  const { t } = useTranslation("addresses");
  const options = provinces.map((province) => ({ value: province, label: t(`provinces.${province}`) }));

  // A code outside the list finds no option and shows as no choice.
  return (
    <SelectField<ProvinceOption>
      {...selectProps}
      label={label ?? t("addressForm.fields.address.details.region.label")}
      options={options}
      value={options.find((option) => option.value === value) ?? null}
      onChange={(option) => onChange?.(option?.value ?? null)}
    />
  );
}
