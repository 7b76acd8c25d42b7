/*
 * Renders one person's part of the medication page. Requests still being handled come first, then
 * the medication that divideMedication sorts into orderable and renewed, each group in its own
 * container with the same kind of row.
 */
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { formatName } from "@/core/utilities/formatName";
import { RefreshIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItemHeader } from "@/kit/lists/specialListItems";
import { divideMedication } from "../divideMedication";
import type { medication_patient_fieldsFragment } from "../Medication.generated";
import { MedicationListItem } from "./MedicationListItem";
import { PendingRequestsList } from "./PendingRequestsList";

/**
 * An alias of the query fragment, so a field added to or dropped from the query changes this type
 * as well.
 */
export type MedicationSectionPatient = medication_patient_fieldsFragment;

interface MedicationSectionProps {
  patient: MedicationSectionPatient;
  hasTitle: boolean;
}

/** One person's medication: first what is ordered by hand, then what comes by itself. */
export function MedicationSection({ patient, hasTitle }: MedicationSectionProps) {
  const { t } = useTranslation("medication");
  const { featureFlags } = useRuntimeConfig();
  // MedicationScreen divides the same person with the same flags to find the renewal date. Both
  // calls need equal arguments, or the date could belong to a medication that is not listed as
  // renewed here.
  const { orderable, renewed } = divideMedication(patient, featureFlags);

  // Empty groups are left out entirely, so neither a bare container nor a renewal heading without
  // rows appears. PendingRequestsList makes that check for itself.
  return (
    <Section title={hasTitle && formatName(patient)}>
      <PendingRequestsList
        prescriptionUploads={patient.prescription_uploads}
        transferRequests={patient.transfer_requests}
      />
      {orderable.length > 0 && (
        <ListContainer>
          {orderable.map((medication) => (
            <MedicationListItem key={medication.id} medication={medication} />
          ))}
        </ListContainer>
      )}
      {renewed.length > 0 && (
        <ListContainer>
          <ListItemHeader icon={<RefreshIcon />}>{t("list.automaticRenewal")}</ListItemHeader>
          {renewed.map((medication) => (
            <MedicationListItem key={medication.id} medication={medication} />
          ))}
        </ListContainer>
      )}
    </Section>
  );
}
