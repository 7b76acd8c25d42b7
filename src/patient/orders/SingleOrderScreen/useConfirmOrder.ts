import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import { loadPaymentCards } from "../../account/payment/loadPaymentCards";
import { isOnAutomaticPayments } from "../getPatientOrderState";
import { isOrderConfirmed } from "../isOrderConfirmed";
import { ConfirmOrderDocument } from "./ConfirmOrder.generated";
import { getMissingInformation } from "./getMissingInformation";
import { getOrderPermissions } from "./getOrderPermissions";
import { loadOrder, readNewestOrder } from "./newestOrder";
import { useOrderContext } from "./OrderContext";
import type { SingleOrder } from "./SingleOrder";
import { findOrderCard } from "./useOrderCard";

/** Returns the function that confirms the order as it is at that moment, which may be minutes after the page was drawn. */
export function useConfirmOrder() {
  const { t } = useTranslation("orders");
  const client = useApolloClient();
  const uid = useOwnUid();
  const { order: drawnOrder, note, runOrderAction } = useOrderContext();

  const confirm = async () => {
    // The pharmacy begins with what it reads there. Why it wasn't stored, the patient has read.
    if ((await note.current?.store()) === false) return;
    const order = readNewestOrder(client, drawnOrder);
    // Waits for the cards, should they still be on their way.
    const card = isOnAutomaticPayments(order) ? findOrderCard(order, await loadPaymentCards(client, uid)) : undefined;
    const missing = getMissingInformation(order, isOnAutomaticPayments(order) ? (card ?? "missing") : undefined);
    // Somebody else may have confirmed or cancelled it meanwhile; the page shows that.
    if (!getOrderPermissions(order, missing).canConfirmOrder) return;

    const variables = {
      orderId: order.id,
      addressId: getAddressId(order),
      paysafeCardPaymentToken: card?.paymentToken ?? null,
      confirmationMethod: "SELF_SERVE",
    };
    await sendOrFind(
      async () => {
        const { data } = await client.mutate({ mutation: ConfirmOrderDocument, variables });
        if (!data?.update_order_by_pk) throw new Error("The order was not confirmed");
      },
      async () => isOrderConfirmed(await loadOrder(client, order.id)),
    );
  };

  return () => runOrderAction(confirm, t("confirmation.error"));
}

/** For an order that is brought and has none of its own, which somebody may be changing elsewhere. */
function getAddressId({ delivery_type, address, patient }: SingleOrder) {
  if (delivery_type === config_delivery_type_enum.PickUp || address) return undefined;
  return patient.default_address?.id ?? fail("Cannot confirm order without address");
}
