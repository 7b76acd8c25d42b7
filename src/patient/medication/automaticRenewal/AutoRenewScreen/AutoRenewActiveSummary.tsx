/*
 * Puts together the summaries of an active renewal and connects each with the modal that edits it.
 * The form data serves both sides: the summaries show it and the modals begin with it. The modals
 * are loaded lazily, which keeps the editing steps out of the page's first load.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { AutoRenewDeliverySummary } from "../AutoRenewDeliverySummary";
import type { AutoRenewExtraData, AutoRenewFormValues } from "../AutoRenewFormValues";
import { AutoRenewMedicationSummary } from "../AutoRenewMedicationSummary";
import type { ScheduleValues } from "../AutoRenewScheduleStep";
import { AutoRenewScheduleSummary } from "../AutoRenewScheduleSummary";

/**
 * The three modals live in one module. A repeated import of it gives the same module, so opening a
 * second modal does not load the code again.
 */
const loadModals = () => import("./AutoRenewEditModals");
const AutoRenewDeliveryEditModal = lazyModal(async () => (await loadModals()).AutoRenewDeliveryEditModal);
const AutoRenewMedicationEditModal = lazyModal(async () => (await loadModals()).AutoRenewMedicationEditModal);
const AutoRenewScheduleEditModal = lazyModal(async () => (await loadModals()).AutoRenewScheduleEditModal);

interface AutoRenewActiveSummaryProps {
  formData: AutoRenewFormValues;
  /**
   * Passed beside formData, where the schedule may be absent. The screen draws this summary only
   * once there is one, so no check is needed here.
   */
  schedule: ScheduleValues;
  extraData: AutoRenewExtraData;
}

/** How often, what and where to, each with a way to change it. */
export function AutoRenewActiveSummary({ formData, schedule, extraData }: AutoRenewActiveSummaryProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  // The delivery summary is drawn only when formData has a delivery, so this modal cannot be
  // opened without one. The buttons call the openers through arrow functions, which keeps the
  // click event from being passed on as an argument.
  const [editDelivery] = useModal(AutoRenewDeliveryEditModal, { formData, extraData });
  const [editMedication] = useModal(AutoRenewMedicationEditModal, { formData });
  const [editSchedule] = useModal(AutoRenewScheduleEditModal, { formData, extraData });

  return (
    <>
      <AutoRenewScheduleSummary frequency={schedule.frequency} onEditSchedule={() => editSchedule()}>
        {t("renewability.next_auto_renew_on", { date: formatDate(schedule.startDate, language, "full") })}
      </AutoRenewScheduleSummary>
      <AutoRenewMedicationSummary medicationFormData={formData.medication} onEditMedication={() => editMedication()} />
      {formData.delivery && (
        <AutoRenewDeliverySummary
          deliveryFormData={formData.delivery}
          lockers={extraData.lockers}
          addresses={extraData.patient.addresses}
          onEditDelivery={() => editDelivery()}
        />
      )}
    </>
  );
}
