/*
 * Renders the address questions of the call form. Its fields bind to the surrounding
 * react-hook-form form by name, through the props that `fieldProps` returns. Text typed in the
 * street field goes to `setSearchText`, while an address found there goes to `fillIn`, which
 * empties that text and writes six form values in one go. Locality and region appear together, on
 * the single check for `locality`.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { Section } from "@/kit/layout/Section";
import type { FoundAddress } from "@/kit/places/foundAddress";
import { ProvinceSelect } from "@/kit/places/ProvinceSelect";
import { StreetField } from "@/kit/places/StreetField";
import { Paragraph } from "@/kit/typography/Paragraph";
import { type CallSectionProps, ChoiceField, useCallFieldProps } from "../callFields";
import type { IntroductionCallFormValues } from "../IntroductionCallFormValues";
import { useSearchText } from "../useSearchText";

/**
 * Last part of the translation key for each address type, so `HOME` reads
 * `introductionCall.form.fields.labels.home`. An option added to the choice below needs an entry
 * here too, or its key would end in `undefined`.
 */
const typeLabels = { HOME: "home", OFFICE: "office", OTHER: "other" } as const;

export function AddressSection({ isAsked }: CallSectionProps) {
  const { t } = useTranslation("adminClients");
  const { setValue, formState } = useFormContext<IntroductionCallFormValues>();
  const fieldProps = useCallFieldProps();
  const setSearchText = useSearchText("addressLine1");

  const fillIn = (found: FoundAddress) => {
    // Once an address is chosen, no typed text is left waiting for a choice.
    setSearchText("");
    // Overwrites what was entered by hand in these fields, so a correction to the postcode has to
    // come after the choice of address.
    for (const name of searchedFields) {
      // `setValue` neither marks a field dirty nor validates it unless told to. Before the first
      // submit no check runs, so filling in raises no errors early; after it, each value is
      // checked again and outdated errors go away.
      setValue(name, found[name], { shouldDirty: true, shouldValidate: formState.isSubmitted });
    }
  };

  return (
    <Section title={t("introductionCall.sections.titles.address")}>
      <FormFields>
        <Paragraph>{t("introductionCall.sections.disclaimers.address")}</Paragraph>
        <InputField {...fieldProps("contactName")} />
        <StreetField
          {...fieldProps("addressLine1")}
          placeholder={t("introductionCall.form.fields.placeholders.addressLine1")}
          onFind={fillIn}
          onTextChange={setSearchText}
        />
        <FieldSpan columns={3}>
          <InputField
            {...fieldProps("addressLine2")}
            placeholder={t("introductionCall.form.fields.placeholders.addressLine2")}
          />
        </FieldSpan>
        <FieldSpan columns={3}>
          <InputField {...fieldProps("postcode")} />
        </FieldSpan>
        {isAsked("locality") && (
          <>
            <FieldSpan columns={3}>
              <InputField {...fieldProps("locality")} />
            </FieldSpan>
            <FieldSpan columns={3}>
              <ControlledField {...fieldProps("region")}>
                {(control) => <ProvinceSelect {...control} onChange={(region) => control.onChange(region ?? "")} />}
              </ControlledField>
            </FieldSpan>
          </>
        )}
        <FieldSpan columns={2}>
          <ChoiceField
            name="addressType"
            isClearable
            options={["HOME", "OFFICE", "OTHER"]}
            getLabel={(type) => t(`introductionCall.form.fields.labels.${typeLabels[type]}`)}
          />
        </FieldSpan>
        <FieldSpan columns={4}>
          <InputField {...fieldProps("instructions")} />
        </FieldSpan>
      </FormFields>
    </Section>
  );
}

/**
 * Each name is read from the found address and written to the form, so it must exist in both.
 * `location` has no field in this section and is set here only by `fillIn`.
 */
const searchedFields = ["addressLine1", "addressLine2", "locality", "region", "postcode", "location"] as const;
