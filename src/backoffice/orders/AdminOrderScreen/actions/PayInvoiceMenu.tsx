/*
 * Offers two ways to pay the invoice: charging the patient's saved card, or opening the payment
 * service's form. Both call onStart, run through the caller's runAction and must reach onEnd, or
 * the button behind the menu would keep loading. Both also hand over isStillDue, so that a
 * cancellation in the meantime can be noticed. The saved card is checked against fresh data first,
 * while the form reports its result through callbacks.
 */
import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { getOrderAddress } from "@/domain/delivery/orderPlace";
import type { InvoicePayment } from "@/domain/payment/getInvoicePayment";
import { PaymentNotTried } from "@/domain/payment/PaymentNotTried";
import { PaysafeCheckoutError } from "@/domain/payment/PaysafeCheckoutError";
import { usePaysafeCheckout } from "@/domain/payment/usePaysafeCheckout";
import type { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { Button } from "@/kit/buttons/Button";
import { useReadNow } from "@/kit/data/useReadNow";
import { BoltIcon } from "@/kit/icons/pictures";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import type { SavedCards } from "../../../clients/useSavedCards";
import type { AdminOrder } from "../../AdminOrder";
import { isOrderClosed } from "../../lifecycle/orderPredicates";
import { SingleOrderDocument } from "../../SingleOrder.generated";
import { getAutomaticPaymentToken } from "./getAutomaticPaymentToken";
import { OrderCardNowDocument } from "./OrderActions.generated";
import styles from "./PayInvoiceMenu.module.css";

interface PayInvoiceMenuProps {
  order: AdminOrder;
  payment: InvoicePayment;
  savedCards: SavedCards;
  /** Of what stays when the menu closes: the next try takes the message about this one away. */
  runAction: ReturnType<typeof useAsyncAction>;
  /** A payment begins, and the menu has done its work. */
  onStart: () => void;
  /**
   * Can be called twice for one payment, for example on success and again when the form closes, so
   * it must bear repeating.
   */
  onEnd: () => void;
}

/** By the patient's saved card, or by the payment service's own form. */
export function PayInvoiceMenu({ order, payment, savedCards, runAction, onStart, onEnd }: PayInvoiceMenuProps) {
  const { t } = useTranslation(["adminOrders", "common"]);
  const client = useApolloClient();
  const readOrder = useReadNow(OrderCardNowDocument, (data) => data.order_by_pk);
  const { loaded, hasFailed, setupPaysafeCheckout, processPaymentUsingPermanentToken } = usePaysafeCheckout();

  // Worked out from what is on the screen, with cards that aren't there taken as an empty list.
  // Without a token the first button is disabled.
  const automaticPaymentToken = getAutomaticPaymentToken(order, savedCards.cards ?? []);

  /** Only who has seen that the order is cancelled still takes money for it. */
  const isStillDue = () => {
    // Reads the Apollo cache without a request. If the order isn't there in full, the one this
    // menu was rendered with stands in.
    const now = client.readQuery({ query: SingleOrderDocument, variables: { id: order.id } })?.order_by_pk ?? order;
    // An order already closed on the screen gives true. One that was open there gives true as long
    // as it is open now, and false once it has been closed.
    return isOrderClosed(order.details) || !isOrderClosed(now.details);
  };

  const payAutomatically = (permanentToken: string) => {
    // Asked before onStart, so refusing leaves the menu open and nothing begun.
    if (!window.confirm(t("adminOrders:payWithPermanentTokenConfirmation"))) return;
    onStart();
    const pay = async () => {
      // The patient may have chosen another card, or agree no longer, since the question was asked. The page then shows it.
      const [orderNow, cardsNow] = await Promise.all([readOrder({ id: order.id }), savedCards.reload()]);
      // Missing cards stop the payment with an error of their own. Taken as an empty list, they
      // could pass for a changed choice of card.
      const cards = cardsNow ?? fail("The patient's cards can't be had");
      if (!orderNow || getAutomaticPaymentToken(orderNow, cards) !== permanentToken) {
        // The token must be exactly the one the user agreed to. If another card now applies, it
        // isn't charged in its place; the user has to start again.
        throw new ChangedMeanwhile(undefined, undefined, t("adminOrders:paymentNotDue"));
      }
      // isStillDue goes along as a function, so it can be asked later than here. A payment that
      // wasn't tried comes back as a value, not as an exception, which is why the outcome is
      // looked at.
      const outcome = await processPaymentUsingPermanentToken({ ...payment, permanentToken, isStillDue });
      // Nor does it go on showing a card that was removed in that moment.
      if (outcome instanceof PaymentNotTried) await savedCards.reload();
    };
    // finally frees the button on success and on failure alike, including the errors thrown before
    // the card is charged.
    void runAction(pay, { finally: onEnd });
  };

  const openCheckout = () => {
    onStart();
    // onEnd isn't tied to this promise as a whole. Success, error and closing each call it, and so
    // does the catch, for a checkout that rejects.
    const open = () =>
      setupPaysafeCheckout({
        ...payment,
        isStillDue,
        paysafeProfileId: order.patient.paysafe_profile_id,
        billingAddress: getOrderAddress(order),
        onSuccess: (screen) => {
          screen.showSuccessScreen(t("adminOrders:paymentSuccessful"));
          onEnd();
        },
        // The payment is over for the button before the message is chosen, so each way out of this
        // callback has freed it.
        onError: (screen, error, doNotRetry) => {
          onEnd();
          // Nothing was charged, so the reason is shown alone, without the advice on whether to
          // try again that a failed payment gets.
          if (error instanceof PaymentNotTried) return screen.showFailureScreen(t(`adminOrders:${error.reason}`));
          // An error of the payment service shows its code and text; another kind gets a general
          // message.
          const reason =
            error instanceof PaysafeCheckoutError
              ? `Code ${error.code} - ${error.displayMessage}`
              : t("common:unexpectedError");
          screen.showFailureScreen(
            reason,
            doNotRetry ? t("adminOrders:paymentFailedDoNotRetry") : t("adminOrders:paymentFailed"),
          );
        },
        onClose: onEnd,
      }).catch((error) => {
        onEnd();
        // Thrown on so that runAction still sees the failure and can report it; swallowed here, it
        // would look like success.
        throw error;
      });
    void runAction(open, { messages: { error: t("adminOrders:paymentFailed") } });
  };

  return (
    <div className={styles.menu}>
      <section>
        <Button
          primary
          compact
          icon={<BoltIcon />}
          disabled={!automaticPaymentToken}
          onClick={() => automaticPaymentToken && payAutomatically(automaticPaymentToken)}
        >
          {t("adminOrders:payWithPermanentToken")}
        </Button>
        <p className={automaticPaymentToken ? undefined : styles.unavailable}>
          {t("adminOrders:payWithPermanentTokenDetails")}
        </p>
      </section>
      <section>
        <Button compact loading={!loaded && !hasFailed} disabled={hasFailed} onClick={openCheckout}>
          {t("adminOrders:payWithSingleUseToken")}
        </Button>
        <p>{t(hasFailed ? "adminOrders:payWithSingleUseTokenMissing" : "adminOrders:payWithSingleUseTokenDetails")}</p>
      </section>
    </div>
  );
}
