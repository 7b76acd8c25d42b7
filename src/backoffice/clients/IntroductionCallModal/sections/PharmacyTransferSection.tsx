/*
 * Asks about moving prescriptions from other pharmacies. isAsked decides which fields follow the
 * first question. The pharmacies are a field array that TransferRows reads and changes through the
 * form's context, as it passes no control, so a FormProvider is needed above it.
 */
import { useFieldArray } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CheckboxField } from "@/kit/fields/CheckboxField";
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
  const { t } = useTranslation("adminClients");
  // The generated key is named "key" instead of the default "id", which keeps it apart from a
  // request's own id.
  const { fields, append, update, remove } = useFieldArray<IntroductionCallFormValues, "transferRequests", "key">({
    name: "transferRequests",
    keyName: "key",
  });
  // Clearing a filled row removes it. The last search has the number of rows as its key: adding
  // the first pharmacy turns the key from 0 to 1, so React mounts a fresh, empty search.
  const label = t("introductionCall.form.fields.labels.pharmacyTransfer");

  return (
    <>
      {fields.map(({ key, pharmacy }, index) => (
        <PlaceField
          key={key}
          label={label}
          value={pharmacy}
          // Another pharmacy is another request, so the new row has no id.
          onChange={(place) => (place ? update(index, { pharmacy: place }) : remove(index))}
        />
      ))}
      <PlaceField
        key={fields.length}
        label={label}
        value={null}
        onChange={(place) => place && append({ pharmacy: place })}
      />
    </>
  );
}
