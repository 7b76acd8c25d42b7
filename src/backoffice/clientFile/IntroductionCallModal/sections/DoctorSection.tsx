/*
 * Renders the questions about the family doctor and the clinic. A clinic can sit in the form in
 * two ways, as plain text in `clinicName` or as a chosen place in `clinic`, and the section shows
 * at most one field for the two. It watches both values, so the field switches as soon as one of
 * them changes.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { Section } from "@/kit/layout/Section";
import { Paragraph } from "@/kit/typography/Paragraph";
import { type CallSectionProps, useCallFieldProps, YesNoField } from "../callFields";
import type { IntroductionCallFormValues } from "../IntroductionCallFormValues";
import { PlaceField } from "../PlaceField";

export function DoctorSection({ isAsked }: CallSectionProps) {
  const { t } = useTranslation(["adminClients", "familyDoctor"]);
  const fieldProps = useCallFieldProps();
  const [clinicName, clinic] = useWatch<IntroductionCallFormValues, ["clinicName", "clinic"]>({
    name: ["clinicName", "clinic"],
  });
  // What was typed in long ago stays until somebody empties it.
  const isClinicTyped = clinicName !== "" && !clinic;

  // With `clinicName` "North Clinic" and no `clinic`, the text field shows; once it is emptied,
  // the place search takes its position. A chosen `clinic` keeps the search in view whatever
  // `clinicName` holds. The search borrows the label of `clinicName`, so both look like the same
  // question.
  return (
    <Section title={t("introductionCall.sections.titles.doctor")}>
      <FormFields>
        <YesNoField name="hasDoctor" />
        {isAsked("doctorName") && <InputField {...fieldProps("doctorName")} />}
        {isAsked("clinicName") && isClinicTyped && <InputField {...fieldProps("clinicName")} />}
        {isAsked("clinic") && !isClinicTyped && (
          <ControlledField {...fieldProps("clinic", t("introductionCall.form.fields.labels.clinicName"))}>
            {({ value, onChange, label, error, ref }) => (
              <PlaceField
                ref={ref}
                question="clinic"
                label={label}
                placeholder={t("familyDoctor:form.fields.clinic.placeholder")}
                error={error}
                value={value}
                onChange={onChange}
              />
            )}
          </ControlledField>
        )}
        <Paragraph>{t("introductionCall.form.fields.labels.hasDoctorTip")}</Paragraph>
      </FormFields>
    </Section>
  );
}
