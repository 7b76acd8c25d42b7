import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { Section } from "@/kit/layout/Section";
import { type CallSectionProps, useCallFieldProps, YesNoField } from "../callFields";
import type { IntroductionCallFormValues } from "../IntroductionCallFormValues";
import { PlaceField } from "../PlaceField";

export function PharmacyTransferSection({ isAsked }: CallSectionProps) {
  const { t } = useTranslation("adminClients");
  const fieldProps = useCallFieldProps();

  return (
    <Section title={t("introductionCall.sections.titles.pharmacyTransfer")}>
      <FormFields>
        <YesNoField name="hasActivePrescriptionsAvailableForTransfer" />
        {isAsked("pharmacyTransferNotApplicable") && <CheckboxField {...fieldProps("pharmacyTransferNotApplicable")} />}
        {isAsked("transferRequests") && <TransferRows />}
      </FormFields>
    </Section>
  );
}

/** A search for each pharmacy, and an empty one for the next. */
function TransferRows() {
  const fieldProps = useCallFieldProps();
  const { t } = useTranslation("adminClients");
  const searches = useWatch<IntroductionCallFormValues, "searches">({ name: "searches" });

  return (
    <ControlledField {...fieldProps("transferRequests", t("introductionCall.form.fields.labels.pharmacyTransfer"))}>
      {({ value: rows, onChange, label, error, ref }) =>
        [...rows, null].map((row, index) => (
          <PlaceField
            // biome-ignore lint/suspicious/noArrayIndexKey: the focus stays in its field whatever is chosen there
            key={index}
            ref={index === rows.length ? ref : undefined}
            question="transferRequests"
            index={index}
            label={label}
            // The one in which somebody has typed and not chosen.
            error={searches[`transferRequests${index}`] && error}
            value={row?.pharmacy ?? null}
            // Another pharmacy is another request, so the new row has no id.
            onChange={(pharmacy) => onChange(rows.toSpliced(index, 1, ...(pharmacy ? [{ pharmacy }] : [])))}
          />
        ))
      }
    </ControlledField>
  );
}
