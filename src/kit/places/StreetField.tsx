import type { FieldPath, FieldValues } from "react-hook-form";
import { ControlledField } from "@/kit/fields/ControlledField";
import type { FormFieldProps } from "@/kit/fields/FormFieldProps";
import { InputField } from "@/kit/fields/InputField";
import { AddressAutocomplete } from "./AddressAutocomplete";
import { type FoundAddress, readFoundAddress, toAddressOption } from "./foundAddress";

interface StreetFieldProps<Values extends FieldValues, Name extends FieldPath<Values>> extends FormFieldProps<Values> {
  name: Name;
  placeholder: string;
  /** Fills in the address around it, the street included. All is empty when the choice was taken back. */
  onFind: (address: FoundAddress) => void;
  /** Receives what somebody types. Until they have chosen from the list it is no street. */
  onTextChange: (text: string) => void;
}

/** The street in the form of an address: a search, or a plain field where that cannot load. */
export function StreetField<Values extends FieldValues, Name extends FieldPath<Values>>({
  placeholder,
  onFind,
  onTextChange,
  ...fieldProps
}: StreetFieldProps<Values, Name>) {
  return (
    <ControlledField<Values, Name> {...fieldProps}>
      {(control) => (
        <AddressAutocomplete
          {...control}
          placeholder={placeholder}
          value={toAddressOption(control.value)}
          onChange={(option) => onFind(readFoundAddress(option))}
          onTextChange={onTextChange}
          withoutSearch={<InputField {...fieldProps} placeholder={placeholder} />}
        />
      )}
    </ControlledField>
  );
}
