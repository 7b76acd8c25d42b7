/*
 * Shows how long a renewal lasts and, unless the medication is on automatic renewal, opens a
 * dialog to change it. A click keeps the medication as it stood at that moment, and the dialog
 * works from this snapshot until it closes, even if the page receives newer data meanwhile. Saving
 * goes through runAction, saveFor and saveMedication, nested in that order, and sends the value
 * from the snapshot along with the new one.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { isOnAutomaticRenewal } from "@/domain/medication/isOnAutomaticRenewal";
import { readRequestedQuantity } from "@/domain/medication/readRequestedQuantity";
import { useRequestedQuantityLabel } from "@/domain/medication/useRequestedQuantityLabel";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { ChevronRightIcon } from "@/kit/icons/pictures";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { ListItemLinkButton } from "@/kit/lists/specialListItems";
import { Dialog } from "@/kit/modals/Dialog";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { useSaveFor } from "../../account/personalFile/useSaveFor";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";
import { useConfigureAutomaticRenewal } from "../useConfigureAutomaticRenewal";
import { MedicationByIdDocument } from "./MedicationDetailsScreen.generated";
import { UpdateMedicationRequestedQuantityDocument } from "./RenewalDurationItem.generated";

/**
 * Four, eight and twelve weeks in days: 4 × 7 = 28, 8 × 7 = 56 and 12 × 7 = 84. A stored code
 * outside this list, such as "OTHER", leaves all the radio buttons unselected.
 */
const renewalDurations = ["28_DAYS", "56_DAYS", "84_DAYS"] as const;

/** How long one renewal lasts. Patients choose it themselves while they order by hand. */
export function RenewalDurationItem({ medication }: { medication: medication_display_fieldsFragment }) {
  const { t } = useTranslation("medication");
  const { featureFlags } = useRuntimeConfig();
  const getDurationLabel = useRequestedQuantityLabel();
  const configureAutomaticRenewal = useConfigureAutomaticRenewal();
  // What somebody chooses is a choice against what stood here when they were asked.
  const [seen, setSeen] = useState<typeof medication>();
  const duration = getDurationLabel(medication.requested_quantity);
  // Shared by both branches below, where it sits under the packaging on automatic renewal and
  // under the duration otherwise.
  const configureButton = (
    <ListItemLinkButton icon={<ChevronRightIcon />} onClick={configureAutomaticRenewal}>
      {t("renewalPreferences.configureAutoRenewal")}
    </ListItemLinkButton>
  );

  // Here the duration is a plain row without a click handler, so it can be read but not changed,
  // and no dialog is rendered. A medication without packaging falls back to the "UNDEFINED" label.
  if (isOnAutomaticRenewal(medication, featureFlags)) {
    return (
      <>
        <ListItem rightContent={duration}>{t("renewalPreferences.duration")}</ListItem>
        <ListItem
          rightContent={t(`renewalPreferences.packaging.${medication.packaging ?? "UNDEFINED"}`)}
          secondaryContent={configureButton}
        >
          {t("renewalPreferences.packaging.label")}
        </ListItem>
      </>
    );
  }
  return (
    <>
      <ListItem
        type="button"
        select
        rightContent={duration}
        secondaryContent={configureButton}
        onClick={() => setSeen(medication)}
      >
        {t("renewalPreferences.duration")}
      </ListItem>
      <RenewalDurationDialog open={Boolean(seen)} medication={seen ?? medication} onClose={() => setSeen(undefined)} />
    </>
  );
}

/**
 * While open, medication is the snapshot taken at the click. While closed, it is the live record,
 * so the dialog stays mounted and keeps its own state in between.
 */
interface RenewalDurationDialogProps {
  open: boolean;
  medication: medication_display_fieldsFragment;
  onClose: () => void;
}

/** What was chosen last stays chosen for the next time, also when it was not saved. */
function RenewalDurationDialog({ open, medication, onClose }: RenewalDurationDialogProps) {
  const { t } = useTranslation("medication");
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  const saveMedication = useRecordSave({
    update: UpdateMedicationRequestedQuantityDocument,
    now: MedicationByIdDocument,
  });
  const getDurationLabel = useRequestedQuantityLabel();
  // The code in the snapshot, against which the choice is made. It may be absent, which the
  // fallbacks below allow for.
  const stored = readRequestedQuantity(medication.requested_quantity).code;
  // Stays undefined until a radio button is clicked, which keeps "nothing clicked" apart from a
  // click on the value already stored.
  const [touched, setTouched] = useState<typeof stored>();
  // A click wins over the stored code, and the stored code over the default. With "28_DAYS" stored
  // and no click this is "28_DAYS"; after a click on twelve weeks it is "84_DAYS"; with neither it
  // is "84_DAYS" as well.
  const chosen = touched ?? stored ?? "84_DAYS";

  const save = () => {
    // The dialog closes before the save has finished. This call keeps the medication, stored and
    // chosen of its own render, so clearing the snapshot does not change what is being saved.
    onClose();
    // The untouched value is what the patient saw on opening the dialog, with null where there was
    // no code. Taking it from the live record instead would hide a change made while the dialog
    // was open.
    return runAction(() =>
      saveFor([medication.patient?.uid], () =>
        saveMedication(
          medication,
          { requested_quantity: chosen },
          {
            untouched: { requested_quantity: stored ?? null },
            // Puts the record's value into the same words as the duration row on the page.
            describe: (now) => getDurationLabel(now.requested_quantity),
          },
        ),
      ),
    );
  };

  return (
    <Dialog
      open={open}
      title={t("renewalPreferences.renewalDuration")}
      onClose={onClose}
      buttons={[
        <TextButton key="cancel" color="secondary" onClick={onClose}>
          {t("common:cancel")}
        </TextButton>,
        // Other wishes than these three are for the pharmacy to write down.
        <TextButton key="save" disabled={isRunning || chosen === "OTHER"} onClick={save}>
          {t("common:save")}
        </TextButton>,
      ]}
    >
      <ListContainer>
        {renewalDurations.map((duration) => (
          <ListItem
            key={duration}
            type="radio-button"
            selected={duration === chosen}
            onClick={() => setTouched(duration)}
          >
            {t(`renewalPreferences.frequency.${duration}`)}
          </ListItem>
        ))}
      </ListContainer>
    </Dialog>
  );
}
