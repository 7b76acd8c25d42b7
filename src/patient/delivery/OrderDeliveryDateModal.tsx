import { format } from "date-fns";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { PlannedArrivalDatePicker, type PlannedArrivalDateValues } from "./PlannedArrivalDatePicker";
import { useUpdateOrderMutation } from "./useUpdateOrderMutation";

type PickerProps = Parameters<typeof PlannedArrivalDatePicker>[0];

interface OrderDeliveryDateModalProps extends Pick<PickerProps, "address" | "orderPlannedShipmentRate"> {
  orderId: number;
  plannedArrivalDate: Date;
  onClose: () => void;
}

/** Moves the arrival of an order. */
export function OrderDeliveryDateModal({
  orderId,
  plannedArrivalDate,
  onClose,
  ...carrier
}: OrderDeliveryDateModalProps) {
  const { t } = useTranslation("orders");
  const { runAction, isRunning } = useRunningAction();
  const updateOrder = useUpdateOrderMutation();
  const form = useForm<PlannedArrivalDateValues>({ defaultValues: { plannedArrivalDate } });

  const save = form.handleSubmit(({ plannedArrivalDate: day }) =>
    runAction(
      async () => {
        await updateOrder(orderId, { planned_arrival_date: format(day!, "yyyy-MM-dd") });
        onClose();
      },
      { messages: { error: t("delivery.date.errorSaving") } },
    ),
  );

  return (
    <ProcessModalLayout
      id="order-delivery-date"
      title={t("delivery.date.title")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{
            type: "button",
            onClick: save,
            loading: isRunning,
            disabled: isRunning,
            children: t("delivery.date.submit"),
          }}
          cancel={{ onClick: onClose, disabled: isRunning, children: t("delivery.date.cancel") }}
        />
      }
    >
      <PlannedArrivalDatePicker form={form} {...carrier} />
    </ProcessModalLayout>
  );
}
