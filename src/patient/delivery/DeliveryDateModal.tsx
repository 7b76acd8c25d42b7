import { isValid } from "date-fns";
import type { ReactNode } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { PlannedArrivalDatePicker, type PlannedArrivalDateValues } from "./PlannedArrivalDatePicker";

export type PickerProps = Omit<Parameters<typeof PlannedArrivalDatePicker>[0], "form">;

interface DeliveryDateModalProps extends PickerProps {
  id: string;
  plannedArrivalDate?: Date;
  onSave: (day: Date) => unknown;
  onClose: () => void;
  /** Under the calendar. */
  children?: ReactNode;
}

/** Asks for another day of arrival. It stays open, with the day that was chosen, when that cannot be saved. */
export function DeliveryDateModal({
  id,
  plannedArrivalDate,
  onSave,
  onClose,
  children,
  ...picker
}: DeliveryDateModalProps) {
  const { t } = useTranslation("orders");
  const { runAction, isRunning } = useRunningAction();
  const form = useForm<PlannedArrivalDateValues>({
    defaultValues: { plannedArrivalDate: isValid(plannedArrivalDate) ? plannedArrivalDate : null },
  });

  const save = form.handleSubmit(({ plannedArrivalDate: day }) =>
    runAction(
      async () => {
        await onSave(day!);
        onClose();
      },
      { messages: { error: t("delivery.date.errorSaving") } },
    ),
  );

  return (
    <ProcessModalLayout
      id={id}
      title={t("delivery.date.title")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{
            type: "button",
            onClick: save,
            loading: isRunning,
            children: t("delivery.date.submit"),
          }}
          cancel={{ onClick: onClose, disabled: isRunning, children: t("delivery.date.cancel") }}
        />
      }
    >
      <PlannedArrivalDatePicker form={form} {...picker} />
      {children}
    </ProcessModalLayout>
  );
}
