/*
 * Holds the three modals that change an active renewal: delivery, medication and schedule. Each
 * shows the matching form step in edit mode, saves what it submits, then refetches the form data
 * and closes. Delivery and schedule are saved against the patient as seen when the modal opened,
 * while medication goes through a hook of its own that sends several updates at once. A save that
 * rejects skips the rest, so the modal stays open with what was entered.
 */
import { useMutation } from "@apollo/client/react";
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTenant } from "@/core/tenant/useTenant";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useRefetch } from "@/kit/data/useRefetch";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { AutoRenewDeliveryStep } from "../AutoRenewDeliveryStep";
import { AutoRenewFormDataDocument } from "../AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewFormValues } from "../AutoRenewFormValues";
import { autoRenewFrequencyDays } from "../AutoRenewFrequency";
import { AutoRenewMedicationStep } from "../AutoRenewMedicationStep";
import { AutoRenewScheduleStep } from "../AutoRenewScheduleStep";
import { deliveryColumns, toDeliveryColumns } from "../deliveryEdit";
import { getRenewalScheduleCode } from "../renewalDates";
import { useSaveRenewedMedication } from "../useSaveRenewedMedication";
import {
  UpdateAutoRenewDeliveryDocument,
  UpdateAutoRenewMedicationDocument,
  UpdateAutoRenewScheduleDocument,
} from "./AutoRenewScreen.generated";

interface EditModalProps {
  formData: AutoRenewFormValues;
  onClose: () => void;
}

export function AutoRenewDeliveryEditModal({
  formData,
  extraData,
  onClose,
}: EditModalProps & { extraData: AutoRenewExtraData }) {
  const finish = useFinishedEdit(onClose);
  // State rather than the prop itself: a refetch may bring a newer patient while the modal is
  // open, but the save must start from what the person saw. The one thing that moves on is the
  // default address, when it is changed from within this step.
  const [seen, setSeen] = useState(extraData.patient);
  const saveDelivery = useRecordSave({
    update: UpdateAutoRenewDeliveryDocument,
    now: AutoRenewFormDataDocument,
    together: [deliveryColumns],
  });

  return (
    <EditModal id="auto-renew-delivery-edit" onClose={onClose}>
      <AutoRenewDeliveryStep
        mode="edit"
        formData={formData}
        extraData={extraData}
        onSubmit={async (delivery) => {
          // The form's choice is turned into columns first, since the save works on the patient's
          // record and not on form values.
          await saveDelivery(seen, toDeliveryColumns(delivery));
          await finish();
        }}
        onNewDefaultAddress={(id) => setSeen((seen) => ({ ...seen, default_address_id: id }))}
        onCancel={onClose}
      />
    </EditModal>
  );
}

export function AutoRenewMedicationEditModal({ formData, onClose }: EditModalProps) {
  const finish = useFinishedEdit(onClose);
  const saveMedication = useSaveRenewedMedication();
  const [updateMedication] = useMutation(UpdateAutoRenewMedicationDocument);

  return (
    <EditModal id="auto-renew-medication-edit" onClose={onClose}>
      <AutoRenewMedicationStep
        mode="edit"
        formData={formData}
        onSubmit={async (medication, follow) => {
          // The callback tells saveMedication whether the updates went through. An update whose
          // conditions match no row comes back with an empty returning list, so one row for the
          // first and none for the second makes the answer false. Without data the answer is
          // undefined, which is not a success either.
          await saveMedication(medication, follow, async (medicationUpdates) => {
            const { data } = await updateMedication({ variables: { medicationUpdates } });
            return data?.update_medication_many?.every((answer) => answer?.returning.length);
          });
          await finish();
        }}
        onCancel={onClose}
      />
    </EditModal>
  );
}

/** The next renewal stays on its day; the new interval begins there. */
export function AutoRenewScheduleEditModal({
  formData,
  extraData,
  onClose,
}: EditModalProps & { extraData: AutoRenewExtraData }) {
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const finish = useFinishedEdit(onClose);
  // Has no setter, as nothing in this step changes the patient before the save.
  const [seen] = useState(extraData.patient);
  const saveSchedule = useRecordSave({
    update: UpdateAutoRenewScheduleDocument,
    now: AutoRenewFormDataDocument,
  });

  return (
    <EditModal id="auto-renew-schedule-edit" onClose={onClose}>
      <AutoRenewScheduleStep
        mode="edit"
        formData={formData}
        extraData={extraData}
        onSubmit={async ({ frequency, startDate }) => {
          // The schedule code is counted against the tenant's cycle start, so that date must be
          // parsed before the code can be made.
          const cycleStart = parseServerDate(autoRenewCycleStartDate);
          // startDate is still the settled day, as edit mode offers no calendar. Day, interval and
          // cycle start all go into one code, which is why a new interval needs the day as well.
          const renewal_schedule = getRenewalScheduleCode(startDate, autoRenewFrequencyDays[frequency], cycleStart);
          await saveSchedule(seen, { renewal_schedule });
          await finish();
        }}
        onCancel={onClose}
      />
    </EditModal>
  );
}

/**
 * The frame the three modals share. They have the same title, so the id is what tells them apart.
 */
function EditModal({ id, onClose, children }: { id: string; onClose: () => void; children: ReactNode }) {
  const { t } = useTranslation("medication");
  return (
    <ProcessModalLayout id={id} title={t("autoRenew.title")} onClose={onClose}>
      {children}
    </ProcessModalLayout>
  );
}

/** Returns what follows a save: the page behind learns of it before it shows again. */
function useFinishedEdit(onClose: () => void) {
  // The form data is fetched under its query name, so renaming the query means changing the name
  // here too.
  const refetch = useRefetch<PatientQuery>();
  return async () => {
    await refetch("AutoRenewFormData");
    // Reached only once the refetch has resolved; if it rejects, the modal stays open.
    onClose();
  };
}
