import { useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { isOnAutomaticRenewal } from "@/domain/medication/isOnAutomaticRenewal";
import { readRequestedQuantity } from "@/domain/medication/readRequestedQuantity";
import { useRequestedQuantityLabel } from "@/domain/medication/useRequestedQuantityLabel";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChevronRightIcon } from "@/kit/icons/pictures";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { ListItemLinkButton } from "@/kit/lists/specialListItems";
import { Dialog } from "@/kit/modals/Dialog";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";
import { useConfigureAutomaticRenewal } from "../useConfigureAutomaticRenewal";
import {
  MedicationQuantityNowDocument,
  UpdateMedicationRequestedQuantityDocument,
} from "./RenewalDurationItem.generated";

const renewalDurations = ["28_DAYS", "56_DAYS", "84_DAYS"] as const;

/** How long one renewal lasts. Patients choose it themselves while they order by hand. */
export function RenewalDurationItem({ medication }: { medication: medication_display_fieldsFragment }) {
  const { t } = useTranslation("medication");
  const { featureFlags } = useRuntimeConfig();
  const getDurationLabel = useRequestedQuantityLabel();
  const configureAutomaticRenewal = useConfigureAutomaticRenewal();
  const [isOpen, setIsOpen] = useState(false);
  const duration = getDurationLabel(medication.requested_quantity);
  const configureButton = (
    <ListItemLinkButton icon={<ChevronRightIcon />} onClick={configureAutomaticRenewal}>
      {t("renewalPreferences.configureAutoRenewal")}
    </ListItemLinkButton>
  );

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
        onClick={() => setIsOpen(true)}
      >
        {t("renewalPreferences.duration")}
      </ListItem>
      <RenewalDurationDialog open={isOpen} medication={medication} onClose={() => setIsOpen(false)} />
    </>
  );
}

interface RenewalDurationDialogProps {
  open: boolean;
  medication: medication_display_fieldsFragment;
  onClose: () => void;
}

/** What was chosen last stays chosen for the next time, also when it was not saved. */
function RenewalDurationDialog({ open, medication, onClose }: RenewalDurationDialogProps) {
  const { t } = useTranslation("medication");
  const { runAction, isRunning } = useRunningAction();
  const [updateRequestedQuantity] = useMutation(UpdateMedicationRequestedQuantityDocument);
  const readQuantity = useReadNow(MedicationQuantityNowDocument, (data) => data.medication_by_pk);
  const getDurationLabel = useRequestedQuantityLabel();
  const { id, requested_quantity } = medication;
  const stored = readRequestedQuantity(requested_quantity).code;
  const [touched, setTouched] = useState<typeof stored>();
  const chosen = touched ?? stored ?? "84_DAYS";

  const save = () => {
    onClose();
    return runAction(() =>
      saveChange({
        begun: { id, requested_quantity },
        wanted: { requested_quantity: chosen },
        untouched: { requested_quantity: stored ?? null },
        send: async ({ unchanged }) => {
          const variables = { medication_id: id, unchanged, requested_quantity: chosen };
          const { data } = await updateRequestedQuantity({ variables });
          return data?.update_medication?.returning[0];
        },
        readAgain: () => readQuantity({ id }),
        describe: (now) => getDurationLabel(now.requested_quantity),
      }),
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
