/*
 * Renders the fields of a delivery address on a form object that the caller owns, so the caller
 * decides on the starting values, the saving and the button outside. The street is a search:
 * choosing a result fills five fields at once through `fillIn`. Text that is typed but not chosen
 * lives in `searchText`, beside the form's values, and makes the street invalid until a result is
 * chosen or the text is emptied.
 */
import { type FormEventHandler, useRef } from "react";
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import type { FoundAddress } from "@/kit/places/foundAddress";
import { ProvinceSelect } from "@/kit/places/ProvinceSelect";
import { StreetField } from "@/kit/places/StreetField";
import { Paragraph } from "@/kit/typography/Paragraph";
import { config_address_type_enum } from "@/schema/generated/enumerations";
import type { DeliveryAddressFormValues } from "./deliveryAddressFormValues";

interface DeliveryAddressFormProps {
  /** For the button that submits it from outside. */
  id: string;
  form: UseFormReturn<DeliveryAddressFormValues>;
  /** Made with `form.handleSubmit`. */
  onSubmit: FormEventHandler;
  /** The only address is the default without being asked; the default one stays it. */
  scenario: "sole-address" | "secondary-address" | "default-address";
}

const { Home, Office, Other } = config_address_type_enum;

export function DeliveryAddressForm({ id, form, onSubmit, scenario }: DeliveryAddressFormProps) {
  const { t } = useTranslation("deliveryAddresses");
  const { formState, setValue, trigger } = form;
  const fieldProps = useFieldProps(form, "deliveryAddresses:form.fields");
  // Somebody may have typed another street over the one from before, and not chosen it yet.
  const searchText = useRef("");
  // The ref is read when the rule runs, so the latest text counts without a new render. If the
  // form still holds "12 Main Street" and somebody has typed "40 Oak" over it, the rule answers
  // "required", although the held street alone would pass. Otherwise the old street would be saved
  // unnoticed.
  const streetRule = {
    validate: (street: string) => (searchText.current ? "required" : requiredRule.validate(street)),
  };

  // A change of the ref is invisible to the form, so the street has to be checked again by hand.
  // This waits for the first submit, so that nobody sees an error while still typing their first
  // search.
  const handleTextChange = (text: string) => {
    searchText.current = text;
    if (formState.isSubmitted) void trigger("addressLine1");
  };

  const fillIn = (found: FoundAddress) => {
    // This must come before the loop: after a submit, `setValue` validates at once, and the
    // street's rule would still see the typed text and reject the address just chosen.
    searchText.current = "";
    for (const name of searchedFields) {
      // A chosen address has to mark the form as changed, because `AddressSettings` skips the
      // saving of a form that is not dirty. Values set from code do not do so by themselves.
      setValue(name, found[name], { shouldDirty: true, shouldValidate: formState.isSubmitted });
    }
  };

  // `noValidate` turns off the browser's own checks, so errors come from the rules given to
  // `fieldProps`. The box for the default address is missing for a sole address, and visible but
  // locked for the one that is the default already.
  return (
    <FormProvider {...form}>
      <form id={id} autoComplete="off" noValidate onSubmit={onSubmit}>
        <FormFields>
          <InputField {...fieldProps("contactName", requiredRule)} />
          <ControlledField {...fieldProps("addressType", requiredRule)}>
            {(control) => (
              <ButtonSelectField
                {...control}
                unique
                isControlCentered={false}
                options={[Home, Office, Other].map((value) => ({ value, label: t(`addressTypes.${value}`) }))}
              />
            )}
          </ControlledField>
          <FieldSpan columns={4}>
            <StreetField
              {...fieldProps("addressLine1", streetRule)}
              placeholder={t("form.fields.addressLine1.placeholder")}
              onFind={fillIn}
              onTextChange={handleTextChange}
            />
          </FieldSpan>
          <FieldSpan columns={2}>
            <InputField {...fieldProps("addressLine2")} />
          </FieldSpan>
          <FieldSpan columns={2}>
            <InputField {...fieldProps("locality", requiredRule)} />
          </FieldSpan>
          <FieldSpan columns={2}>
            <ControlledField {...fieldProps("region", requiredRule)}>
              {(control) => <ProvinceSelect {...control} />}
            </ControlledField>
          </FieldSpan>
          <FieldSpan columns={2}>
            <InputField {...fieldProps("postcode", requiredRule)} />
          </FieldSpan>
          <InputField {...fieldProps("phoneNumber", requiredRule)} type="tel" />
          <TextAreaField {...fieldProps("instructions")} rows={2} />
          <Paragraph>{t("form.fields.instructions.details")}</Paragraph>
          {scenario !== "sole-address" && (
            <CheckboxField
              {...fieldProps("isDefaultAddress")}
              label={t("form.fields.defaultAddress.label")}
              disabled={scenario === "default-address"}
            />
          )}
        </FormFields>
      </form>
    </FormProvider>
  );
}

/**
 * The fields that a found address overwrites. Contact, type, telephone and instructions are not
 * among them and stay as typed. A name added here must exist both in `FoundAddress` and in the
 * form's values.
 */
const searchedFields = ["addressLine1", "addressLine2", "locality", "region", "postcode"] as const;
