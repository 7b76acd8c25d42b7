import { useTranslation } from "react-i18next";
import type { admin_drug_fieldsFragment } from "@/domain/medication/SearchDrug.generated";
import { useDrugSearch } from "@/domain/medication/useDrugSearch";
import { AsyncSelectField } from "@/kit/fields/AsyncSelectField";
import { selectStyles } from "@/kit/fields/selectStyles";
import { DrugOptionLabel } from "../../../medication/DrugOptionLabel";

interface PriceQuoteDrugSearchSelectProps {
  id: string;
  "aria-label": string;
  /** Of the drug that the line has; it needn't be in the catalogue. */
  name: string | null | undefined;
  onChange: (drug: admin_drug_fieldsFragment | null) => void;
}

interface DrugOption {
  label: string;
  value?: admin_drug_fieldsFragment;
}

/** Finds a specific product while somebody types its name or DIN. */
export function PriceQuoteDrugSearchSelect({ name, onChange, ...attributes }: PriceQuoteDrugSearchSelectProps) {
  const { t } = useTranslation("adminPriceQuotes");
  const searchDrugs = useDrugSearch();

  const loadOptions = async (search: string): Promise<DrugOption[]> =>
    (await searchDrugs(search)).map((value) => ({ value, label: value.name ?? value.number }));

  return (
    <AsyncSelectField<DrugOption>
      {...attributes}
      placeholder={t("form.fields.drugSelectPlaceholder")}
      isClearable
      styles={selectStyles({ menuWidth: 560 })}
      formatOptionLabel={(option, { context }) => (context === "menu" ? <DrugOptionLabel {...option} /> : option.label)}
      loadOptions={loadOptions}
      value={name ? { label: name } : null}
      onChange={(option) => onChange(option?.value ?? null)}
      // Whoever types another drug no longer means the one from before: its price would be the wrong one.
      onTextChange={(text) => text && name && onChange(null)}
    />
  );
}
