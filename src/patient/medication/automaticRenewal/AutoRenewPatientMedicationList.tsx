/*
 * Draws one person's medication as rows to edit, beneath a toggle for sorting into packs. It holds
 * no state: rows are drawn from the values passed in, and a change goes up through onChange as a
 * partial update. With packs on, packable medication sits under the toggle and the rest in a
 * second list; otherwise one list holds everything.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { Section } from "@/kit/layout/Section";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItemHeader, ListItemStatic } from "@/kit/lists/specialListItems";
import type { MedicationAutoRenewValue, PatientAutoRenewFormValues } from "./AutoRenewFormValues";
import { AutoRenewMedicationRow } from "./AutoRenewMedicationRow";
import { getAutoRenewValue, goesIntoPacks, lacksIntakeTimes, type RenewedMedication } from "./autoRenewMedication";
import { isNotPackableMedication, isPackableMedication } from "./isPackableMedication";

interface AutoRenewPatientMedicationListProps {
  values: PatientAutoRenewFormValues;
  /**
   * Gets only the fields that differ, so the receiver must merge them into the values. The toggle
   * sends just its own flag, which leaves intake times already entered in place for when packs are
   * switched on again.
   */
  onChange: (changes: Partial<PatientAutoRenewFormValues>) => void;
  /** Where packs are explained, for whoever sees no banner about them. */
  showInfoLink: boolean;
  /** Marks medication for packs that has no time of intake. */
  showsErrors: boolean;
}

/** One person's medication: what can go into packs first, where packs are wanted. */
export function AutoRenewPatientMedicationList({
  values,
  onChange,
  showInfoLink,
  showsErrors,
}: AutoRenewPatientMedicationListProps) {
  const { t } = useTranslation("medication");
  const { patient, wantsSortedInPacks } = values;
  const packable = patient.non_urgent_medication.filter(isPackableMedication);
  const isPackingPossible = packable.length > 0;
  // A wish for packs has no effect while nothing can be packed: the toggle then shows off, is
  // disabled, and carries the label for packs not being available.
  const isPacked = wantsSortedInPacks && isPackingPossible;
  // Without packs this is the full list and the packable rows above are not drawn, so that no
  // medication appears twice.
  const others = isPacked
    ? patient.non_urgent_medication.filter(isNotPackableMedication)
    : patient.non_urgent_medication;
  const packsLabel = t(`autoRenew.medication.${isPackingPossible ? "sortedInPacks" : "sortedInPacksNotAvailable"}`);

  const drawRow = (medication: RenewedMedication) => {
    const value = getAutoRenewValue(values, medication);
    // The medication record is replaced as a whole, so the other entries are copied along. The key
    // must have the form that getAutoRenewValue reads, for example "medication:7" for id 7.
    // Spreading value first keeps the intake times when only autoRenewEnabled changes.
    const change = (changes: Partial<MedicationAutoRenewValue>) =>
      onChange({ medication: { ...values.medication, [`medication:${medication.id}`]: { ...value, ...changes } } });
    return (
      <AutoRenewMedicationRow
        key={medication.id}
        medication={medication}
        value={value}
        onChange={change}
        asksForIntakeTimes={goesIntoPacks(values, medication)}
        lacksIntakeTimes={showsErrors && lacksIntakeTimes(values, medication)}
      />
    );
  };

  return (
    <Section title={formatName(patient)}>
      <ListContainer>
        <ListItemStatic
          type="toggle"
          aria-label={`${t("common:labelWithColon", { label: packsLabel })} ${formatName(patient)}`}
          isOn={isPacked}
          disabled={!isPackingPossible}
          onChange={(isOn) => onChange({ wantsSortedInPacks: isOn })}
        >
          <span>{packsLabel}</span>
          {showInfoLink && (
            <ExternalLink href={t("autoRenew.medication.packagingInfo.link")}>
              {t("autoRenew.medication.packagingInfo.linkText")}
            </ExternalLink>
          )}
        </ListItemStatic>
        {isPacked && packable.map(drawRow)}
      </ListContainer>
      {others.length > 0 && (
        <ListContainer>
          {isPacked && <ListItemHeader>{t("autoRenew.medication.regularPackaging")}</ListItemHeader>}
          {others.map(drawRow)}
        </ListContainer>
      )}
    </Section>
  );
}
