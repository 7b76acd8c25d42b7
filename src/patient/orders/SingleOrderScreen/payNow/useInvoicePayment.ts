import "@/translations/orderTexts";
import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { getOrderAddress } from "@/domain/delivery/orderPlace";
import { getInvoicePayment, type InvoicePayment, isSettled } from "@/domain/payment/getInvoicePayment";
import { PaymentNotTried } from "@/domain/payment/PaymentNotTried";
import { usePaysafeCheckout } from "@/domain/payment/usePaysafeCheckout";
import { useToast } from "@/kit/actions/useToast";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { readNewestOrder } from "../newestOrder";
import type { OrderContextValue } from "../OrderContext";
import { usePaymentEvent } from "./usePaymentEvent";

/** Both ways to pay an order's invoice. They end when the page shows what came of it. */
export function useInvoicePayment({ order, refetch }: Pick<OrderContextValue, "order" | "refetch">) {
  const { t } = useTranslation(["orders", "adminOrders"]);
  const client = useApolloClient();
  const { showError } = useToast();
  const { loaded, setupPaysafeCheckout, processPaymentUsingPermanentToken } = usePaysafeCheckout();
  const reportPayment = usePaymentEvent();
  const refetchByName = useRefetch<PatientQuery>();
  const showOutcome = () => refetch().catch(reportError);

  /**
   * Staff may have cancelled the order meanwhile, charged its invoice, or written another one. Who pays has decided to, also
   * where the pharmacy would charge by itself.
   */
  const isStillDue = ({ invoiceId, amount }: InvoicePayment) => {
    const newest = readNewestOrder(client, order);
    const [invoice] = newest.invoices;
    return !isOrderCancelled(newest) && invoice?.id === invoiceId && getInvoicePayment(invoice).amount === amount;
  };

  /** Says whether the patient has to decide anew: another sum is due, or the card is gone. */
  const payByCard = async (payment: InvoicePayment, permanentToken: string) => {
    const outcome = await processPaymentUsingPermanentToken(
      { ...payment, permanentToken, isStillDue: () => isStillDue(payment) },
      { hideSuccessMessage: true },
    );
    // One that was removed on another device is refused each time.
    await Promise.all([showOutcome(), refetchByName("GetPaymentMethods")]);
    const newest = readNewestOrder(client, order);
    const isToPay = !isOrderCancelled(newest) && newest.invoices.some((invoice) => !isSettled(invoice));
    return isToPay && outcome instanceof PaymentNotTried && outcome.reason !== "paymentUnderWay";
  };

  /** Rejects when the checkout cannot be opened. */
  const payByPaypal = async (payment: InvoicePayment) => {
    await new Promise<void>((resolve, reject) => {
      setupPaysafeCheckout({
        ...payment,
        isStillDue: () => isStillDue(payment),
        paysafeProfileId: order.patient.paysafe_profile_id,
        billingAddress: getOrderAddress(order),
        displayPaymentMethods: ["PayPal"],
        onSuccess: (screen) => {
          screen.showSuccessScreen(t("paymentSuccessful"));
          reportPayment(payment.amount);
          resolve();
        },
        onError: (screen, error, doNotRetry) => {
          if (error instanceof PaymentNotTried) {
            screen.close();
            showError(t(`adminOrders:${error.reason}`));
          } else {
            screen.showFailureScreen(t(doNotRetry ? "paymentFailedDoNotRetry" : "paymentFailed"));
          }
          resolve();
        },
        onClose: resolve,
      }).catch(reject);
    });
    await showOutcome();
  };

  return { canPayByPaypal: loaded, payByCard, payByPaypal };
}
