import { useMutation } from "@apollo/client/react";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenant } from "@/core/tenant/useTenant";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useRefetch } from "@/kit/data/useRefetch";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { AutoRenewDeliveryStep } from "../AutoRenewDeliveryStep";
import type { AutoRenewExtraData, AutoRenewFormValues } from "../AutoRenewFormValues";
import { autoRenewFrequencyDays } from "../AutoRenewFrequency";
import { AutoRenewMedicationStep } from "../AutoRenewMedicationStep";
import { AutoRenewScheduleStep } from "../AutoRenewScheduleStep";
import { buildMedicationAutoRenewUpdates } from "../autoRenewMedication";
import { buildDeliverySet } from "../buildDeliverySet";
import { getRenewalScheduleCode } from "../renewalDates";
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
  const patientUid = useOwnUid();
  const finish = useFinishedEdit(onClose);
  const [updateDelivery] = useMutation(UpdateAutoRenewDeliveryDocument);

  return (
    <EditModal id="auto-renew-delivery-edit" onClose={onClose}>
      <AutoRenewDeliveryStep
        mode="edit"
        formData={formData}
        extraData={extraData}
        onSubmit={async (delivery) => {
          const { data } = await updateDelivery({ variables: { patientUid, patientSet: buildDeliverySet(delivery) } });
          await finish(data?.update_patient_by_pk);
        }}
        onCancel={onClose}
      />
    </EditModal>
  );
}

export function AutoRenewMedicationEditModal({ formData, onClose }: EditModalProps) {
  const finish = useFinishedEdit(onClose);
  const [updateMedication] = useMutation(UpdateAutoRenewMedicationDocument);

  return (
    <EditModal id="auto-renew-medication-edit" onClose={onClose}>
      <AutoRenewMedicationStep
        mode="edit"
        formData={formData}
        onSubmit={async (medication) => {
          const medicationUpdates = buildMedicationAutoRenewUpdates(medication);
          const { data } = await updateMedication({ variables: { medicationUpdates } });
          await finish(data?.update_medication_many);
        }}
        onCancel={onClose}
      />
    </EditModal>
  );
}

/** The next renewal stays on its day; the new interval begins there. */
export function AutoRenewScheduleEditModal({ formData, onClose }: EditModalProps) {
  const patientUid = useOwnUid();
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const finish = useFinishedEdit(onClose);
  const [updateSchedule] = useMutation(UpdateAutoRenewScheduleDocument);

  return (
    <EditModal id="auto-renew-schedule-edit" onClose={onClose}>
      <AutoRenewScheduleStep
        mode="edit"
        formData={formData}
        onSubmit={async ({ frequency, startDate }) => {
          const cycleStart = parseServerDate(autoRenewCycleStartDate);
          const renewalSchedule = getRenewalScheduleCode(startDate, autoRenewFrequencyDays[frequency], cycleStart);
          const { data } = await updateSchedule({ variables: { patientUid, renewalSchedule } });
          await finish(data?.update_patient_by_pk);
        }}
        onCancel={onClose}
      />
    </EditModal>
  );
}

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
  const refetch = useRefetch<PatientQuery>();
  return async (saved: unknown) => {
    if (!saved) fail("The change was not saved");
    await refetch("AutoRenewFormData");
    onClose();
  };
}
