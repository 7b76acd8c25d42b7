/*
 * Wraps the arrival date picker in a form inside a modal. The picker registers the field and its
 * validation on the form made here, and submitting runs that validation before the caller's
 * onSave.
 */
import { isValid } from "date-fns";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { PlannedArrivalDatePicker, type PlannedArrivalDateValues } from "./PlannedArrivalDatePicker";

export type PickerProps = Omit<Parameters<typeof PlannedArrivalDatePicker>[0], "form">;

interface DeliveryDateModalProps extends PickerProps {
  id: string;
  plannedArrivalDate?: Date;
  onSave: (day: Date) => unknown;
  onClose: () => void;
}

/** Asks for another day of arrival. It stays open, with the day that was chosen, when that cannot be saved. */
export function DeliveryDateModal({ id, plannedArrivalDate, onSave, onClose, ...picker }: DeliveryDateModalProps) {
  const { t } = useTranslation("orders");
  const { runAction, isRunning } = useRunningAction();
  // A missing or invalid date starts the form at null, so the calendar opens with no day selected
  // instead of receiving an invalid Date.
  const form = useForm<PlannedArrivalDateValues>({
    defaultValues: { plannedArrivalDate: isValid(plannedArrivalDate) ? plannedArrivalDate : null },
  });

  const save = form.handleSubmit(({ plannedArrivalDate: day }) =>
    runAction(
      async () => {
        // The assertion relies on the picker's rule to turn away an empty field before this
        // callback runs. onClose comes after the await, so a rejected save never reaches it.
        await onSave(day!);
        onClose();
      },
      { messages: { error: t("delivery.date.errorSaving") } },
    ),
  );

  return (
    <FormModalLayout id={id} title={t("delivery.date.title")} onSave={save} isSaving={isRunning} onClose={onClose}>
      <PlannedArrivalDatePicker form={form} {...picker} />
    </FormModalLayout>
  );
}
