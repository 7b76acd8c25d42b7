/*
 * Renders the questions about consent, each behind its own `isAsked` check, so the section itself
 * holds no rule about which answer leads to which question. The three fields about the close
 * person are the exception: they share the check for `closePersonFirstName` and come and go
 * together. Answers live in the form, and `client` serves only to name the group owner in the
 * first question.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { communicationMethods } from "@/domain/clients/communicationPreferences";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { Section } from "@/kit/layout/Section";
import { getGroupOwner } from "../../ClientRecord";
import { type CallSectionProps, ChoiceField, useCallFieldProps, YesNoField } from "../callFields";
import { transferRejectionReasons } from "../IntroductionCallFormValues";

export function ConsentSection({ client, isAsked }: CallSectionProps) {
  const { t } = useTranslation(["adminClients", "communicationPreferences"]);
  const fieldProps = useCallFieldProps();
  // The owner can be missing. The label then gets an empty string for `ownerFullName`, so
  // `formatName` is never called without a person.
  const owner = getGroupOwner(client);

  // Three fields depart from the usual pattern. The free-text rejection reason passes its own
  // label, the general "specify" text, as the second argument of `fieldProps`. The rejection
  // choices build their translation key from the reason itself, so an entry added to
  // `transferRejectionReasons` needs a translation under that name. The communication methods
  // allow several choices, so the form's `value` is handed over as `values`, and the rest of the
  // control passes through unchanged.
  return (
    <Section title={t("introductionCall.sections.titles.consent")}>
      <FormFields>
        {isAsked("hasGivenAccessToGroupOwner") && (
          <YesNoField
            name="hasGivenAccessToGroupOwner"
            label={t("introductionCall.form.fields.labels.hasGivenAccessToGroupOwner", {
              ownerFullName: owner ? formatName(owner) : "",
            })}
          />
        )}
        {isAsked("hasConsentedForClosePersonAccess") && <YesNoField name="hasConsentedForClosePersonAccess" />}
        {isAsked("closePersonFirstName") && (
          <>
            <FieldSpan columns={3}>
              <InputField {...fieldProps("closePersonFirstName")} />
            </FieldSpan>
            <FieldSpan columns={3}>
              <InputField {...fieldProps("closePersonLastName")} />
            </FieldSpan>
            <InputField {...fieldProps("closePersonRelationshipType")} />
          </>
        )}
        {isAsked("hasConsentedToPharmacyTransfer") && <YesNoField name="hasConsentedToPharmacyTransfer" />}
        {isAsked("transferRejectionReason") && (
          <ChoiceField
            name="transferRejectionReason"
            isClearable
            options={transferRejectionReasons}
            getLabel={(reason) => t(`introductionCall.form.fields.transferRejectionReason.${reason}`)}
          />
        )}
        {isAsked("transferRejectionOtherReason") && (
          <InputField
            {...fieldProps("transferRejectionOtherReason", t("introductionCall.form.fields.common.labels.specify"))}
          />
        )}
        {isAsked("hasConsentedToShareWithOtherProfessionals") && (
          <YesNoField name="hasConsentedToShareWithOtherProfessionals" />
        )}
        {isAsked("preferredCommunicationMethods") && (
          <ControlledField {...fieldProps("preferredCommunicationMethods")}>
            {({ value, ...control }) => (
              <ButtonSelectField
                {...control}
                values={value}
                compact
                fluid={false}
                isControlCentered={false}
                options={communicationMethods.map((method) => ({
                  value: method as string,
                  label: t(`communicationPreferences:methods.${method}`),
                }))}
              />
            )}
          </ControlledField>
        )}
      </FormFields>
    </Section>
  );
}
