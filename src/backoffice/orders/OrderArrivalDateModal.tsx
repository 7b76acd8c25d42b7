import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { DialogButton } from "@/kit/modals/DialogButton";
import { OrderArrivalDateForm } from "./OrderArrivalDateForm";
import { useOrderSave } from "./useOrderSave";

interface OrderArrivalDateModalProps {
  order: { id: number; planned_arrival_date: string | null };
  /** What the button reads that opens it. */
  triggerContent: ReactNode;
}

/** A small button, and the dialog behind it that moves the arrival of an order. */
export function OrderArrivalDateModal({ order, triggerContent }: OrderArrivalDateModalProps) {
  return (
    <DialogButton compact basic dialog={(close) => <MoveOrderForm order={order} onClose={close} />}>
      {triggerContent}
    </DialogButton>
  );
}

interface MoveOrderFormProps extends Pick<OrderArrivalDateModalProps, "order"> {
  onClose: () => void;
}

function MoveOrderForm({ order, onClose }: MoveOrderFormProps) {
  const { t } = useTranslation("adminOrders");
  const moveOrder = useMoveOrder(order);
  return (
    <OrderArrivalDateForm
      title={t("editOrder")}
      submitButtonText={t("saveOrder")}
      planned={order.planned_arrival_date}
      onSave={moveOrder}
      onClose={onClose}
    />
  );
}

function useMoveOrder(order: OrderArrivalDateModalProps["order"]) {
  const language = useLanguage();
  const save = useOrderSave();
  // As the form began. A colleague may move it while the form is open.
  const [seen] = useState(order);

  return (planned_arrival_date: string) =>
    save(
      seen,
      { planned_arrival_date },
      { describe: (now) => (now.planned_arrival_date ? formatDate(now.planned_arrival_date, language) : "") },
    );
}
