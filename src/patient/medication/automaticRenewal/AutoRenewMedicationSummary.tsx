/*
 * Shows, for the people in the form data, which medication is chosen for renewal and how it will
 * be packaged. The outer component decides once whether headings for regular packaging are needed
 * and draws a block for each person. Each block filters that person's medication by the form's
 * choices and splits it into packs by intake time, packs without known times, and the rest. The
 * choices come from the helpers in autoRenewMedication, so the summary follows the same packing
 * rules as the form.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { DrugImage } from "@/domain/medication/DrugImage";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { IntakeTime } from "@/domain/medication/IntakeTime";
import { TextButton } from "@/kit/buttons/TextButton";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { ListItemHeader } from "@/kit/lists/specialListItems";
import type { AutoRenewMedicationFormData, PatientAutoRenewFormValues } from "./AutoRenewFormValues";
import { getAutoRenewValue, getPackTimes, goesIntoPacks, type RenewedMedication } from "./autoRenewMedication";

interface AutoRenewMedicationSummaryProps {
  medicationFormData: AutoRenewMedicationFormData;
  onEditMedication: () => void;
}

/** What comes by itself, person by person. */
export function AutoRenewMedicationSummary({ medicationFormData, onEditMedication }: AutoRenewMedicationSummaryProps) {
  const { t } = useTranslation("medication");
  const people = Object.values(medicationFormData.autoRenewMedicationByPatient);
  // One person who wants packs is enough to put the regular packaging heading on everybody's
  // lists, so that the blocks read alike.
  const displayAsGroups = people.some(({ wantsSortedInPacks }) => wantsSortedInPacks);

  return (
    <>
      <Section
        title={t("autoRenew.confirmation.medication.title")}
        button={<TextButton onClick={onEditMedication}>{t("common:modify")}</TextButton>}
      />
      {people.map((values) => (
        <AutoRenewPatientMedicationSummary
          key={values.patient.uid}
          displayAsGroups={displayAsGroups}
          patientAutoRenewFormValues={values}
        />
      ))}
    </>
  );
}

interface AutoRenewPatientMedicationSummaryProps {
  displayAsGroups: boolean;
  patientAutoRenewFormValues: PatientAutoRenewFormValues;
}

function AutoRenewPatientMedicationSummary({
  displayAsGroups,
  patientAutoRenewFormValues: values,
}: AutoRenewPatientMedicationSummaryProps) {
  const { t } = useTranslation("medication");
  // Medication without an entry in the form counts as not renewed, because getAutoRenewValue falls
  // back to autoRenewEnabled false.
  const renewed = values.patient.non_urgent_medication.filter(
    (medication) => getAutoRenewValue(values, medication).autoRenewEnabled,
  );
  // A person with nothing chosen gets no section, not even their name.
  if (renewed.length === 0) return null;

  // A medication with two intake times is listed twice, once under each pack. The packs keep the
  // order of IntakeTime, and a time that nothing is taken at is skipped when the lists are drawn.
  const packs = Object.values(IntakeTime).map((time) => ({
    title: `${t("autoRenew.confirmation.medication.packsOf")} ${t(`autoRenew.confirmation.medication.schedule.${time}`)}`,
    medication: renewed.filter((medication) => getPackTimes(values, medication).includes(time)),
  }));
  // No pack times can mean two things: the medication stays out of packs, or it goes into packs
  // but its times are unknown. isPacked tells the two apart.
  const others = renewed.filter((medication) => getPackTimes(values, medication).length === 0);
  // The pharmacist may have chosen packs before anybody has told the times.
  const isPacked = (medication: RenewedMedication) =>
    medication.packaging === "DOSE" && goesIntoPacks(values, medication);
  // Both the packaging on file and the choice in the form must point to packs. Without DOSE on
  // file, medication that lacks times is listed as regular.
  const packed = { title: t("autoRenew.medication.sortedInPacks"), medication: others.filter(isPacked) };
  // Without a title the list has no header, and its key becomes "all".
  const regular = {
    title: displayAsGroups ? t("autoRenew.confirmation.medication.regularPackaging") : undefined,
    medication: others.filter((medication) => !isPacked(medication)),
  };

  return (
    <Section title={formatName(values.patient)}>
      {[...packs, packed, regular].map(
        ({ title, medication }) =>
          medication.length > 0 && (
            <ListContainer key={title ?? "all"}>
              {title && <ListItemHeader>{title}</ListItemHeader>}
              {medication.map((each) => (
                <AutoRenewSummaryMedicationRow key={each.id} medication={each} />
              ))}
            </ListContainer>
          ),
      )}
    </Section>
  );
}

/**
 * Ceased medication can still turn up here, since the form keeps it for as long as it is on
 * renewal, so the row marks it.
 */
function AutoRenewSummaryMedicationRow({ medication }: { medication: RenewedMedication }) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const { form, number, getNameWithStrength } = getMedicationDisplay(medication);
  return (
    <ListItem icon={<DrugImage din={number} form={form} size={24} />}>
      <span>{getNameWithStrength(language)}</span>
      {isCeased(medication) && <span>{t("renewability.ceased")}</span>}
    </ListItem>
  );
}
