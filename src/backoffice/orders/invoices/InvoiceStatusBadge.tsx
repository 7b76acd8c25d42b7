import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { Tag } from "@/kit/feedback/Tag";
import { PauseIcon } from "@/kit/icons/pictures";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_invoice_status_enum } from "@/schema/generated/enumerations";

/** Beside the stored statuses: no invoice yet, and one that no longer matches its order. */
type InvoiceDisplayStatus = config_invoice_status_enum | "NOT_INVOICED" | "OUTDATED";

const invoiceStatusTypes: Record<InvoiceDisplayStatus, TagType> = {
  NOT_INVOICED: "default",
  ON_HOLD: "warning",
  OVERPAID: "danger",
  PAID: "success",
  PAYMENT_ERROR: "danger",
  PENDING: "warning",
  PROCESSING: "warning",
  OUTDATED: "danger",
};

/** Where an invoice stands. Without a status there is no invoice. */
export function InvoiceStatusBadge({ status }: { status: InvoiceDisplayStatus | null }) {
  const { t } = useTranslation("adminOrders");
  const shown = status ?? "NOT_INVOICED";
  const type = invoiceStatusTypes[shown] ?? fail(`Received an unknown invoice status: ${shown}`);

  return (
    <Tag type={type}>
      {shown === "ON_HOLD" && <PauseIcon className="orpix-icon" />} {t(`invoice.statusEnum.${shown}`)}
    </Tag>
  );
}
