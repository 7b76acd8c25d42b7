import { useTranslation } from "react-i18next";
import { formatOrderId, formatPatientIdAndName } from "@/domain/displayIds";
import { Tag } from "@/kit/feedback/Tag";
import { PersonIcon, WarningIcon } from "@/kit/icons/pictures";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import styles from "./OrderIdentity.module.css";

interface OrderIdentityProps {
  order: admin_order_detailsFragment;
  withPatient: boolean;
}

export function OrderIdentity({ order, withPatient }: OrderIdentityProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <div className={styles.identity}>
      <div>
        <LocalizedLink to="admin-single-order" params={{ id: formatOrderId(order.id) }} className={styles.order}>
          {formatOrderId(order.id)}
        </LocalizedLink>
        {withPatient && (
          <LocalizedLink to="admin-single-client" params={{ uid: order.patient.uid }} className={styles.patient}>
            <PersonIcon width={12} height={12} />
            {formatPatientIdAndName(order.patient)}
          </LocalizedLink>
        )}
      </div>
      {order.confirmed_via === "AUTONOMOUS" && (
        <span title={t("autonomousOrder")}>
          <Tag type="warning" className={styles.autonomous}>
            <WarningIcon className="orpix-icon" /> <span className={styles.text}>{t("autonomousOrder")}</span>
          </Tag>
        </span>
      )}
    </div>
  );
}
