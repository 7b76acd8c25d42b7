/*
 * Lays out one medication for staff, from its header and prescription down to preferences, past
 * fills and removal. The record comes in as a prop and none of it is copied into state, so a
 * changed `deleted_at` from the parent shows at the next render. Removal runs as one action, and
 * its running state also decides whether the notice or the button is on screen.
 */
import { useTranslation } from "react-i18next";
import { findCurrentPrescription } from "@/domain/medication/getRenewability";
import { MedicationHeader } from "@/domain/medication/MedicationHeader";
import { PrescriptionDetailsCard } from "@/domain/medication/PrescriptionDetailsCard";
import { RenewabilityStatus } from "@/domain/medication/RenewabilityStatus";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";
import { Section } from "@/kit/layout/Section";
import { useDeleteMedicationMutation } from "../useDeleteMedicationMutation";
import type { DetailedMedication } from "./DetailedMedication";
import styles from "./MedicationDetails.module.css";
import { MedicationPreferences } from "./MedicationPreferences";
import { SidebarRenewalHistory } from "./SidebarRenewalHistory";

interface MedicationDetailsProps {
  medication: DetailedMedication;
  onRemoved: () => void;
}

export function MedicationDetails({ medication, onRemoved }: MedicationDetailsProps) {
  const { t } = useTranslation("adminClients");
  // The record can arrive as removed while the action still waits for the lists. Until it ends,
  // `isRunning` holds back the notice and keeps the button in place with its loader.
  const { runAction, isRunning } = useRunningAction();
  const deleteMedication = useDeleteMedicationMutation();
  const isRemoved = medication.deleted_at !== null;

  const remove = () => {
    if (!window.confirm(t("medication.removeThisMedicationConfirmation"))) return;
    runAction(async () => {
      // Throws when no record was changed, and then `onRemoved` isn't reached. Otherwise it
      // settles after the client's lists were read again, so the panel closes over a list that is
      // up to date.
      await deleteMedication(medication.id);
      onRemoved();
    });
  };

  return (
    <>
      <MedicationHeader medication={medication} />
      {isRemoved && !isRunning && (
        <Notice type="warning" icon="warning" title={t("medication.wasRemoved")} className={styles.removed} />
      )}
      {!medication.is_non_prescription_drug && (
        <Section>
          <RenewabilityStatus medication={medication} />
        </Section>
      )}
      <PrescriptionDetailsCard
        prescription={findCurrentPrescription(medication)}
        medicationDrugDin={medication.drug?.number}
      />
      <MedicationPreferences medication={medication} disabled={isRemoved} />
      <SidebarRenewalHistory medication={medication} />
      {(!isRemoved || isRunning) && (
        <Button text critical fluid loading={isRunning} onClick={remove}>
          {t("medication.removeThisMedication")}
        </Button>
      )}
    </>
  );
}
