/*
 * Draws what identifies an order in a list: its id as a link, the patient where wanted, and a tag
 * for orders confirmed via "AUTONOMOUS". The tag holds a version in words and one as a picture,
 * each under a class of its own in the stylesheet.
 */
import { useTranslation } from "react-i18next";
import { formatOrderId } from "@/domain/displayIds";
import { Tag } from "@/kit/feedback/Tag";
import { BoltIcon, PersonIcon, WarningIcon } from "@/kit/icons/pictures";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { ClientLink } from "../clients/ClientLink";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import styles from "./OrderIdentity.module.css";

interface OrderIdentityProps {
  order: admin_order_detailsFragment;
  /**
   * AdminOrdersTable passes false when all its orders are one patient's.
   */
  withPatient: boolean;
}

/**
 * The link's address takes the formatted id, the same text that the reader sees, and not the bare
 * number.
 */
export function OrderIdentity({ order, withPatient }: OrderIdentityProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <div className={styles.identity}>
      <LocalizedLink to="admin-single-order" params={{ id: formatOrderId(order.id) }} className={styles.order}>
        {formatOrderId(order.id)}
      </LocalizedLink>
      {withPatient && (
        <span className={styles.patient}>
          <PersonIcon width={10} height={10} />
          <ClientLink client={order.patient} />
        </span>
      )}
      {order.confirmed_via === "AUTONOMOUS" && (
        <Tag type="warning">
          <span className={styles.words}>
            <WarningIcon className="orpix-icon" /> {t("autonomousOrder")}
          </span>
          {/* The warning sign alone stands for urgent orders, in the next column. */}
          <span className={styles.picture}>
            <BoltIcon className="orpix-icon" title={t("autonomousOrder")} />
          </span>
        </Tag>
      )}
    </div>
  );
}
