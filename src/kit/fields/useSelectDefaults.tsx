import { useTranslation } from "react-i18next";
import {
  type ClearIndicatorProps,
  components,
  type DropdownIndicatorProps,
  type GroupBase,
  type MultiValueRemoveProps,
} from "react-select";
import { Spinner } from "@/kit/feedback/Spinner";
import { ChevronDownIcon, CloseIcon } from "@/kit/icons/pictures";

/** For a select that replaces a part of its own. */
export const selectMarks = { DropdownIndicator, ClearIndicator, MultiValueRemove };

/** For a search: nothing opens before somebody types, and the spinner is ours. */
export const searchMarks = { ...selectMarks, DropdownIndicator: null, LoadingIndicator };

/** Our pictures and words in place of the select widget's own, which are English. */
export function useSelectDefaults() {
  const { t } = useTranslation("common");
  return {
    components: selectMarks,
    placeholder: t("select"),
    noOptionsMessage: () => t("noResults"),
    loadingMessage: () => t("loading"),
    // A screen reader hears the option itself; how to move in a list it explains in its user's own language.
    screenReaderStatus: ({ count }: { count: number }) => (count > 0 ? String(count) : t("noResults")),
    ariaLiveMessages: {
      guidance: () => "",
      onChange: ({ label = "" }) => label,
      onFocus: ({ label = "" }) => label,
      onFilter: ({ resultsMessage }: { resultsMessage: string }) => resultsMessage,
    },
  };
}

function LoadingIndicator() {
  return <Spinner size={20} />;
}

function DropdownIndicator<Option, IsMulti extends boolean, Group extends GroupBase<Option>>(
  props: DropdownIndicatorProps<Option, IsMulti, Group>,
) {
  return (
    <components.DropdownIndicator {...props}>
      <ChevronDownIcon />
    </components.DropdownIndicator>
  );
}

function ClearIndicator<Option, IsMulti extends boolean, Group extends GroupBase<Option>>(
  props: ClearIndicatorProps<Option, IsMulti, Group>,
) {
  return (
    <components.ClearIndicator {...props}>
      <CloseIcon />
    </components.ClearIndicator>
  );
}

function MultiValueRemove<Option, IsMulti extends boolean, Group extends GroupBase<Option>>(
  props: MultiValueRemoveProps<Option, IsMulti, Group>,
) {
  return (
    <components.MultiValueRemove {...props}>
      <CloseIcon width={16} height={16} />
    </components.MultiValueRemove>
  );
}
