/*
 * Renders the questions about allergies and health conditions. Each yes/no question always shows,
 * and its list of entries follows when `isAsked` says so. The suggestions come from one query for
 * this client, while the chosen entries live in the form, so the two do not depend on each other.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { HealthEntriesSelect } from "@/domain/clients/HealthEntriesSelect";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { Section } from "@/kit/layout/Section";
import { type CallSectionProps, useCallFieldProps, YesNoField } from "../callFields";
import { HealthProfileOptionsDocument } from "../IntroductionCallModal.generated";

export function HealthProfileSection({ client, isAsked }: CallSectionProps) {
  const { t } = useTranslation("adminClients");
  const fieldProps = useCallFieldProps();
  // Without the lists, what the client says is typed in.
  const { data } = useQuery(HealthProfileOptionsDocument, { variables: { uid: client.uid } });

  // While the query is loading or after it has failed, `data` is undefined and both selects get an
  // empty list. The section therefore renders at once and needs no loading or error state.
  return (
    <Section title={t("introductionCall.sections.titles.healthProfile")}>
      <FormFields>
        <YesNoField name="hasAllergies" />
        {isAsked("allergies") && (
          <ControlledField {...fieldProps("allergies")}>
            {(control) => <HealthEntriesSelect {...control} options={data?.allergy ?? []} />}
          </ControlledField>
        )}
        <YesNoField name="hasHealthConditions" />
        {isAsked("healthConditions") && (
          <ControlledField {...fieldProps("healthConditions")}>
            {(control) => <HealthEntriesSelect {...control} options={data?.health_condition ?? []} />}
          </ControlledField>
        )}
      </FormFields>
    </Section>
  );
}
