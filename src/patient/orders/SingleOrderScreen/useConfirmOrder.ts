import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { getOrderAddress } from "@/domain/delivery/orderPlace";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { loadPaymentCards } from "../../account/payment/loadPaymentCards";
import { isOrderConfirmed } from "../../delivery/isOrderConfirmed";
import { usePlaceCheck } from "../../delivery/usePlaceCheck";
import { isOnAutomaticPayments } from "../getPatientOrderState";
import { ConfirmOrderDocument } from "./ConfirmOrder.generated";
import { getMissingInformation, getOrderDestination } from "./getMissingInformation";
import { getOrderPermissions } from "./getOrderPermissions";
import { loadOrder } from "./newestOrder";
import { useOrderContext } from "./OrderContext";
import type { SingleOrder } from "./SingleOrder";
import { findOrderCard } from "./useOrderCard";

/** Returns the function that confirms the order as it is at that moment, which may be minutes after the page was drawn. */
export function useConfirmOrder() {
  const { t } = useTranslation("orders");
  const client = useApolloClient();
  const uid = useOwnUid();
  const checkPlace = usePlaceCheck();
  const { order: drawnOrder, orderCard: drawnCard, note, runOrderAction } = useOrderContext();

  const confirm = async () => {
    // The pharmacy begins with what it reads there. Why it wasn't stored, the patient has read.
    if ((await note.current?.store()) === false) return;
    const order = await loadOrder(client, drawnOrder.id);
    // Who has left the pharmacy is led to the way back by this answer.
    if (order.patient.status === "DROP") return;
    const shown = getOrderDestination(drawnOrder);
    if (shown) await checkPlace(shown, async () => getOrderDestination(order));
    if (describeContent(order) !== describeContent(drawnOrder)) throw new ChangedMeanwhile();
    // Waits for the cards, should they still be on their way.
    const card = isOnAutomaticPayments(order) ? findOrderCard(order, await loadPaymentCards(client, uid)) : undefined;
    // Another one may pay since cards were changed elsewhere; the page then shows it.
    if (typeof drawnCard === "object" && card?.paymentToken !== drawnCard.paymentToken) {
      throw new ChangedMeanwhile(undefined, card && `*${card.lastDigits}`);
    }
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

/** What arrives, and when. */
function describeContent({ planned_arrival_date, line_items }: SingleOrder) {
  const lines = line_items.map((line) => [line.id, line.packaging, line.schedule, line.requested_quantity]);
  return JSON.stringify([planned_arrival_date, lines]);
}

/** For an order that is brought and has none of its own, which somebody may be changing elsewhere. */
function getAddressId(order: SingleOrder) {
  if (order.delivery_type === "PICK_UP") return undefined;
  const address = getOrderAddress(order) ?? fail("Cannot confirm order without address");
  return address === order.address ? undefined : address.id;
}
