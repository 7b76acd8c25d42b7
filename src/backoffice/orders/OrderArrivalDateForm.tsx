/*
 * Shows a dialog with one required date field and hands the chosen day to the caller as text.
 * Submitting passes the validation first, then a question if the day is a holiday, and then the
 * caller's save, during which the dialog shows that it is saving. What saving means, and the day
 * to start from, are up to the caller.
 */
import { format, startOfToday } from "date-fns";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { isQuebecHoliday } from "@/domain/delivery/isQuebecHoliday";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { ControlledField } from "@/kit/fields/ControlledField";
import { Weekday } from "@/kit/fields/calendarNames";
import { DateField } from "@/kit/fields/DateField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";

interface OrderArrivalDateFormProps {
  title: string;
  submitButtonText: string;
  /**
   * The field starts empty when this is missing or null.
   */
  planned?: string | null;
  /** Gets the day as the back end writes it. The dialog stays open when it rejects, or answers false. */
  onSave: (day: string) => Promise<unknown>;
  onClose: () => void;
}

/** Asks when an order is to arrive. */
export function OrderArrivalDateForm({ title, submitButtonText, planned, onSave, onClose }: OrderArrivalDateFormProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const form = useForm<{ arrivalDate: Date | null }>({
    defaultValues: { arrivalDate: planned ? parseServerDate(planned) : null },
  });
  const fieldProps = useFieldProps(form, "adminOrders:form.fields");

  const save = form.handleSubmit(async ({ arrivalDate }) => {
    // Can't be null here, because handleSubmit calls this only after the required rule has let the
    // field pass.
    const day = arrivalDate!;
    // A holiday is questioned, not forbidden. Declining leaves the dialog open with the day still
    // chosen.
    if (isQuebecHoliday(day) && !window.confirm(t("form.fields.arrivalDate.alert.holiday"))) return;
    await runAction(async () => {
      // Only a strict false keeps the dialog open, so a save that answers undefined closes it. The
      // day is written in the browser's own time zone; a detour over UTC could shift it by one.
      if ((await onSave(format(day, "yyyy-MM-dd"))) !== false) onClose();
    });
  });

  return (
    <FormModal
      title={title}
      form={form}
      onSubmit={save}
      onClose={onClose}
      cancelText={t("form.cancel")}
      submitText={submitButtonText}
      isSaving={isRunning}
    >
      <p>{t("form.fields.arrivalDate.title")}</p>
      <ControlledField {...fieldProps("arrivalDate", requiredRule)}>
        {(control) => (
          <DateField
            {...control}
            disabledDays={[{ before: startOfToday() }, { dayOfWeek: [Weekday.Sunday] }]}
            onMistype={() => control.onChange(null)}
          />
        )}
      </ControlledField>
    </FormModal>
  );
}
