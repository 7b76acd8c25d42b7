/*
 * Renders the language, methods and periods by which a new person wants to be reached, as part of
 * the referral form. The values live in the form's context, and the two groups of buttons take
 * their options from the shared lists `referralMethods` and `communicationPeriods`. A value added
 * to one of these lists appears here by itself and needs a text under its own key.
 */
import { useTranslation } from "react-i18next";
import { communicationPeriods } from "@/domain/clients/communicationPreferences";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { referralMethods } from "./FaxReferralFormValues";
import { useReferralFieldProps } from "./useReferralFieldProps";

export function ReferralCommunicationSection() {
  const { t } = useTranslation("adminFaxes");
  // Texts are looked up under the last part of a field's name. The two button fields pass a second
  // argument instead: `methods` finds its label under `preferredCommunicationMethods`.
  const fieldProps = useReferralFieldProps();
  // As a constant it keeps its literal type, so the names composed with it are still checked as
  // paths of the form.
  const preferences = "newPatient.communicationPreferences";

  // `value` is taken out of the control's props because the button field expects the chosen list
  // as `values`; the other props go through as they are.
  return (
    <>
      <FormSelectField
        {...fieldProps(`${preferences}.preferredLanguage`)}
        options={[
          { value: "FR", label: t("patientFromReferralForm.languages.fr") },
          { value: "EN", label: t("patientFromReferralForm.languages.en") },
        ]}
      />
      <ControlledField {...fieldProps(`${preferences}.methods`, "preferredCommunicationMethods")}>
        {({ value, ...control }) => (
          <ButtonSelectField
            {...control}
            isControlCentered={false}
            values={value}
            options={referralMethods.map((method) => ({
              value: method,
              label: t(`patientFromReferralForm.preferredCommunicationMethods.${method}`),
            }))}
          />
        )}
      </ControlledField>
      <ControlledField {...fieldProps(`${preferences}.periods`, "preferredCommunicationPeriods")}>
        {({ value, ...control }) => (
          <ButtonSelectField
            {...control}
            isControlCentered={false}
            values={value}
            options={communicationPeriods.map((period) => ({
              value: period,
              label: t(`patientFromReferralForm.preferredCommunicationPeriods.${period}`),
            }))}
          />
        )}
      </ControlledField>
    </>
  );
}
