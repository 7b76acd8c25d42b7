/*
 * Shows a client's orders in a table, or an empty state when there are none, and offers to create
 * another unless the client is a dependent. The one newOrder element serves both layouts, inside
 * the empty state or in the actions above the table.
 */
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import { EmptyState } from "@/kit/layout/EmptyState";
import { AdminOrdersTable } from "../../orders/AdminOrdersTable";
import { OrderArrivalDateModal } from "../../orders/OrderArrivalDateModal";
import { isDependent } from "../ClientRecord";
import type { ClientTabProps } from "../ClientTabProps";
import { TabActions } from "../TabActions";
import { findLatestShippedOrder } from "./findLatestShippedOrder";

/** The client's orders. Whoever takes care of a dependent orders for them. */
export function OrdersTab({ client }: ClientTabProps) {
  const { t } = useTranslation("adminOrders");
  const { uid, orders } = client;
  // This is false for a dependent, which React renders as nothing; the check below also leaves out
  // the TabActions around it.
  const newOrder = !isDependent(client) && (
    <OrderArrivalDateModal
      operation={{ type: "creating", patientUid: uid, previous: findLatestShippedOrder(orders) }}
      title={t("createOrder")}
      submitButtonText={t("createOrder")}
      triggerContent={
        <>
          <PlusCircleIcon width={16} height={16} /> {t("newOrder")}
        </>
      }
    />
  );

  if (orders.length === 0) return <EmptyState title={t("noOrder")}>{newOrder}</EmptyState>;
  // Each order must have details: a single one without them fails the whole tab instead of being
  // skipped.
  return (
    <>
      {newOrder && <TabActions>{newOrder}</TabActions>}
      <AdminOrdersTable
        orders={orders.map(({ details }) => details ?? fail("Order without details"))}
        patientUid={uid}
      />
    </>
  );
}
