/*
 * Offers a fixed list of codes through `SelectField` and shows each by its translated name. The
 * caller holds the value.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { SelectField, type SelectFieldProps } from "./SelectField";

/**
 * Each code is also the end of a translation key, as in "provinces.QC", so a new one needs its
 * text too.
 */
const provinces = ["AB", "BC", "MB", "NB", "NL", "NS", "NT", "NU", "ON", "PE", "QC", "SK", "YT"] as const;

export type Province = (typeof provinces)[number];

type ProvinceSelectProps = Omit<SelectFieldProps<string, false, never>, "options" | "value" | "onChange"> & {
  label?: ReactNode;
  value?: string | null;
  onChange?: (province: string | null) => void;
};

/** A select of the provinces and territories; its value is the two-letter code. */
export function ProvinceSelect({ value, ...selectProps }: ProvinceSelectProps) {
  // Props spread after the label can replace it, but not the options. An empty value becomes null,
  // which shows nothing as chosen.
  const { t } = useTranslation("addresses");
  return (
    <SelectField<string, false, never>
      label={t("addressForm.fields.address.details.region.label")}
      {...selectProps}
      options={provinces}
      value={value || null}
      getOptionLabel={(province) => t(`provinces.${province}`, { defaultValue: "" })}
      getOptionValue={(province) => province}
    />
  );
}
