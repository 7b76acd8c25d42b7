/*
 * Searches drugs on the server while somebody types and offers the hits in two groups. loadOptions
 * turns both result lists into the same kind of option, which keeps the record as found and
 * remembers the list it came from. The chosen value and the change handler come from the caller
 * through the select's props.
 */
import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import type { GroupBase } from "react-select";
import { AsyncSelectField, type AsyncSelectFieldProps } from "@/kit/fields/AsyncSelectField";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import {
  SearchDrugAndDrugEquivalenceDocument,
  type SearchDrugAndDrugEquivalenceQuery,
} from "./DrugAndEquivalenceSearchSelect.generated";
import styles from "./DrugAndEquivalenceSearchSelect.module.css";
import { DrugOptionLabel } from "./DrugOptionLabel";

type FoundDrug = SearchDrugAndDrugEquivalenceQuery["search_drug"][number];
type FoundEquivalence = SearchDrugAndDrugEquivalenceQuery["search_drug_equivalence"][number];

export interface DrugOption {
  label: string;
  /**
   * Kept whole, since DrugOptionLabel reads the details it shows from here.
   */
  value: FoundDrug | FoundEquivalence;
  /** Stands for all brands of the product. */
  isGeneric: boolean;
}

interface DrugAndEquivalenceSearchSelectProps
  extends Omit<AsyncSelectFieldProps<DrugOption>, "loadOptions" | "placeholder"> {
  /**
   * Plain text, because it also serves as the field's aria-label.
   */
  placeholder: string;
}

/**
 * Counted in characters as typed. With two, no query is sent and no message about missing results
 * appears; the third starts the search.
 */
const shortestSearch = 3;

/** Finds what a client takes by name or DIN while somebody types: generic products first, then specific ones. */
export function DrugAndEquivalenceSearchSelect({ placeholder, ...selectProps }: DrugAndEquivalenceSearchSelectProps) {
  const { t } = useTranslation(["adminClients", "common"]);
  const client = useApolloClient();

  const loadOptions = async (search: string): Promise<GroupBase<DrugOption>[]> => {
    if (search.length < shortestSearch) return [];
    const { data } = await client.query({
      query: SearchDrugAndDrugEquivalenceDocument,
      variables: { search },
      fetchPolicy: "no-cache",
      // Of this field alone: another one, for somebody else in the family, would get the hits of its text.
      context: { debounceKey: `drug-and-drug-equivalence-search/${selectProps.id}` },
    });
    // Both groups are returned even when empty. Missing data gives two empty lists, and a record
    // without a name gets an empty label.
    return [
      {
        label: t("medication.generic"),
        options: (data?.search_drug_equivalence ?? []).map((value) => ({
          value,
          label: value.simple_generic_name_fr ?? "",
          isGeneric: true,
        })),
      },
      {
        label: t("medication.specific"),
        options: (data?.search_drug ?? []).map((value) => ({ value, label: value.name ?? "", isGeneric: false })),
      },
    ];
  };

  // A generic and a specific product with the same id 7 stay apart as "true 7" and "false 7".
  // Props from the caller can replace the settings above the spread, but not loadOptions, which
  // comes after it.
  return (
    <AsyncSelectField<DrugOption>
      aria-label={placeholder}
      placeholder={
        <span className={styles.placeholder}>
          <PlusCircleIcon width={18} height={18} /> {placeholder}
        </span>
      }
      isClearable
      noOptionsMessage={({ inputValue }) => (inputValue.length < shortestSearch ? null : t("common:noResults"))}
      getOptionValue={({ value, isGeneric }) => `${isGeneric} ${value.id}`}
      formatOptionLabel={(option) => <DrugOptionLabel {...option} />}
      {...selectProps}
      loadOptions={loadOptions}
    />
  );
}
