/*
 * Renders the questions about who the client is: name, phone, birthday and where the client came
 * from. Names, phone, birthday and the `isFromMaple` question always show, while parental consent
 * and the origin of the client depend on `isAsked`. Values are read and written through the
 * surrounding form by field name, so the section keeps no state of its own.
 */
import { useTranslation } from "react-i18next";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { Section } from "@/kit/layout/Section";
import { Paragraph } from "@/kit/typography/Paragraph";
import { type CallSectionProps, ChoiceField, useCallFieldProps, YesNoField } from "../callFields";
import { offeredPrograms, offeredSources, phoneTypes } from "../IntroductionCallFormValues";

export function GeneralInformationSection({ isAsked }: CallSectionProps) {
  const { t } = useTranslation("adminClients");
  const fieldProps = useCallFieldProps();

  // The phone type label has two outcomes: `HOME` reads "home" and any other entry of `phoneTypes`
  // reads "cellular", so a third type would need its own case here. `source` and `program` share
  // the check for `source`; a rule that asks for `program` alone would not make it appear. Their
  // labels come from `origin` and `program` followed by the value, so each offered value needs a
  // translation. The plain `div` elements keep an explanation and its field together as one item
  // of the form layout.
  return (
    <Section title={t("introductionCall.sections.titles.generalInformation")}>
      <FormFields>
        <Paragraph>{t("introductionCall.sections.disclaimers.generalInformation")}</Paragraph>
        <FieldSpan columns={3}>
          <InputField {...fieldProps("firstName")} />
        </FieldSpan>
        <FieldSpan columns={3}>
          <InputField {...fieldProps("lastName")} />
        </FieldSpan>
        <FieldSpan columns={2}>
          <ChoiceField
            name="phoneType"
            options={phoneTypes}
            getLabel={(type) => t(`introductionCall.form.fields.labels.${type === "HOME" ? "home" : "cellular"}`)}
          />
        </FieldSpan>
        <FieldSpan columns={4}>
          <InputField {...fieldProps("phoneNumber")} type="tel" />
        </FieldSpan>
        <ControlledField {...fieldProps("birthday")}>{(control) => <DateOfBirthField {...control} />}</ControlledField>
        {isAsked("hasParentalConsent") && (
          <div>
            <Paragraph>{t("introductionCall.form.fields.disclaimers.hasParentalConsent")}</Paragraph>
            <CheckboxField {...fieldProps("hasParentalConsent")} />
          </div>
        )}
        <div>
          <Paragraph>{t("introductionCall.form.fields.labels.isFromMapleTip")}</Paragraph>
          <YesNoField name="isFromMaple" />
        </div>
        {isAsked("source") && (
          <>
            <FieldSpan columns={3}>
              <ChoiceField name="source" options={offeredSources} getLabel={(source) => t(`origin.${source}`)} />
            </FieldSpan>
            <FieldSpan columns={3}>
              <ChoiceField name="program" options={offeredPrograms} getLabel={(program) => t(`program.${program}`)} />
            </FieldSpan>
          </>
        )}
      </FormFields>
    </Section>
  );
}
