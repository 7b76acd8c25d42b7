import { useTranslation } from "react-i18next";
import {
  type ClearIndicatorProps,
  components,
  type DropdownIndicatorProps,
  type GroupBase,
  type MultiValueRemoveProps,
  type OptionProps,
} from "react-select";
import { Spinner } from "@/kit/feedback/Spinner";
import { ChevronDownIcon, CloseIcon } from "@/kit/icons/pictures";

/** For a select that replaces a part of its own. */
export const selectMarks = { DropdownIndicator, ClearIndicator, MultiValueRemove, Option: OptionRow };

/** For a search: nothing opens before somebody types, and the spinner is ours. */
export const searchMarks = { ...selectMarks, DropdownIndicator: null, LoadingIndicator };

/** Our pictures and words in place of the select widget's own, which are English. */
export function useSelectDefaults() {
  const { t } = useTranslation("common");

  return {
    // Tells what is typed into a search from what was chosen by it.
    classNamePrefix: "select",
    components: selectMarks,
    // The Tab key leaves.
    tabSelectsValue: false,
    // Enter chooses. Where nothing is marked, it would send the form around the field with the choice from before.
    form: "",
    // Over the page, where the window has room: within a box that scrolls, or below it, nobody would see the list whole.
    menuPortalTarget: document.body,
    menuPosition: "fixed" as const,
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
  return <Spinner size={20} style={{ marginRight: 10 }} />;
}

/** Only keys move the mark, which is taken when the field is left: the mouse passes other options on its way out. */
function OptionRow<Option, IsMulti extends boolean, Group extends GroupBase<Option>>(
  props: OptionProps<Option, IsMulti, Group>,
) {
  const innerProps = { ...props.innerProps, onMouseMove: undefined, onMouseOver: undefined };
  return <components.Option {...props} innerProps={innerProps} />;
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
  const { t } = useTranslation("common");
  const label = t("removeName", { name: props.selectProps.getOptionLabel(props.data) });
  return (
    <components.MultiValueRemove {...props} innerProps={{ ...props.innerProps, "aria-label": label }}>
      <CloseIcon width={16} height={16} />
    </components.MultiValueRemove>
  );
}
