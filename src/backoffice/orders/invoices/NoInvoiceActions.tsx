import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import type { AdminOrder } from "../AdminOrder";
import styles from "./NoInvoiceActions.module.css";
import { useBillableServices } from "./useBillableServices";

interface NoInvoiceActionsProps {
  order: AdminOrder;
  onPreview: () => void;
}

/** The two ways to bill an order: by what was dispensed, or by hand. */
export function NoInvoiceActions({ order, onPreview, onAdd }: NoInvoiceActionsProps & { onAdd: () => void }) {
  const { t } = useTranslation("adminOrders");
  return (
    <div className={styles.actions}>
      {/* Asks again for what can be billed once the order has been filled. */}
      <PreviewButton key={order.details.renewed_at} order={order} onPreview={onPreview} />
      <Button compact basic icon={<PlusCircleIcon />} onClick={onAdd}>
        {t("invoice.add")}
      </Button>
    </div>
  );
}

function PreviewButton({ order, onPreview }: NoInvoiceActionsProps) {
  const { t } = useTranslation("adminOrders");
  const { services, error } = useBillableServices(order);
  // The preview tells of an error, and can ask again.
  const hasServices = error || services?.length;

  return (
    <Button
      compact
      primary
      icon={<PlusCircleIcon />}
      disabled={!order.confirmation || !hasServices}
      onClick={onPreview}
    >
      {t("invoice.previewServiceInvoice")}
    </Button>
  );
}
