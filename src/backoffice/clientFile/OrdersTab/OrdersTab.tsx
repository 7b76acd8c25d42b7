/*
 * Shows a client's orders in a table, or a note when there are none, and opens the form for a new
 * one. The form is told of all orders, and of the last one shipped as its model.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { Button } from "@/kit/buttons/Button";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import { EmptyState } from "@/kit/layout/EmptyState";
import { TabActions } from "../../clients/TabActions";
import { TabTable } from "../../clients/TabTable";
import { AdminOrdersTable } from "../../orders/AdminOrdersTable";
import { NewOrderForm } from "../../orders/NewOrderForm";
import { isDependent } from "../ClientRecord";
import type { ClientTabProps } from "../ClientTabProps";
import { findLatestShippedOrder } from "./findLatestShippedOrder";

/** The client's orders. Whoever takes care of a dependent orders for them. */
export function OrdersTab({ client }: ClientTabProps) {
  const { t } = useTranslation("adminOrders");
  const [isOrdering, setIsOrdering] = useState(false);
  const { uid, orders } = client;
  // `false` for a dependent, which hides the button in both places below.
  const newOrder = !isDependent(client) && (
    <Button compact basic icon={<PlusCircleIcon width={16} height={16} />} onClick={() => setIsOrdering(true)}>
      {t("newOrder")}
    </Button>
  );

  return (
    <>
      {orders.length === 0 ? (
        <EmptyState title={t("noOrder")}>{newOrder}</EmptyState>
      ) : (
        <>
          {newOrder && <TabActions>{newOrder}</TabActions>}
          <TabTable>
            <AdminOrdersTable
              orders={orders.map(({ details }) => details ?? fail("Order without details"))}
              patientUid={uid}
            />
          </TabTable>
        </>
      )}
      {/* Stays when a colleague makes the client's first order meanwhile. */}
      {isOrdering && (
        <NewOrderForm
          patientUid={uid}
          orders={orders}
          previous={findLatestShippedOrder(orders)}
          onClose={() => setIsOrdering(false)}
        />
      )}
    </>
  );
}
