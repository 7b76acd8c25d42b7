import Select, { type ActionMeta, type Props } from "react-select";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/feedback/tagTypeStyles";
import { selectStyles } from "./selectStyles";
import { useSelectTexts } from "./useSelectTexts";

interface StatusOption<Value extends string = string> {
  value: Value;
  label: string;
  highlight?: TagType;
  /** Shown, but not to be chosen. */
  isDisabled?: boolean;
}

interface StatusSelectProps<Value extends string>
  extends Omit<Props<StatusOption<Value>, false>, "options" | "value" | "onChange" | "styles"> {
  options: readonly StatusOption<Value>[];
  /** One of the options. */
  value?: StatusOption<Value> | null;
  onChange?: (option: StatusOption<Value> | null, action: ActionMeta<StatusOption<Value>>) => void;
  /** Choosing the current status again takes it away. */
  removableOption?: boolean;
}

/** A list of statuses that show as coloured tags. */
export function StatusSelect<Value extends string>({
  removableOption,
  onChange,
  ...selectProps
}: StatusSelectProps<Value>) {
  const { value } = selectProps;

  const handleChange = (option: StatusOption<Value> | null, action: ActionMeta<StatusOption<Value>>) => {
    if (removableOption && value && option === value) onChange?.(null, { action: "clear", removedValues: [value] });
    else onChange?.(option, action);
  };

  return (
    <Select<StatusOption<Value>, false>
      menuPortalTarget={document.body}
      {...useSelectTexts()}
      {...selectProps}
      isSearchable={false}
      isClearable={false}
      styles={selectStyles()}
      formatOptionLabel={({ label, highlight = "default" }) => <Tag type={highlight}>{label}</Tag>}
      onChange={handleChange}
    />
  );
}
