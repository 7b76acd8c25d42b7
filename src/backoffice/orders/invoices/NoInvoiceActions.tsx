import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import type { AdminOrder } from "../AdminOrder";
import { ManualInvoiceModal } from "./ManualInvoiceModal";
import styles from "./NoInvoiceActions.module.css";
import { useBillableServices } from "./useBillableServices";

interface NoInvoiceActionsProps {
  order: AdminOrder;
  onPreview: () => void;
}

/** The two ways to bill an order: by what was dispensed, or by hand. */
export function NoInvoiceActions({ order, onPreview }: NoInvoiceActionsProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <div className={styles.actions}>
      {/* Asks again for what can be billed once the order has been filled. */}
      <PreviewButton key={order.details.renewed_at} order={order} onPreview={onPreview} />
      <ManualInvoiceModal
        order={order}
        icon={<PlusCircleIcon />}
        triggerContent={t("invoice.add")}
        title={t("invoice.add")}
        submitButtonText={t("invoice.create")}
      />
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
