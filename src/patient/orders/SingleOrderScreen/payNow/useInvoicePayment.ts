import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { getOrderAddress } from "@/domain/delivery/getOrderAddress";
import { usePaysafeCheckout } from "@/domain/payment/usePaysafeCheckout";
import { getOrderPermissions } from "../getOrderPermissions";
import type { OrderContextValue } from "../OrderContext";
import { usePaymentEvent } from "./usePaymentEvent";

/** Both ways to pay an order's invoice. They end when the page shows what came of it. */
export function useInvoicePayment({ order, refetch }: Pick<OrderContextValue, "order" | "refetch">) {
  const { t } = useTranslation("orders");
  const { loaded, setupPaysafeCheckout, processPaymentUsingPermanentToken } = usePaysafeCheckout();
  const reportPayment = usePaymentEvent();
  const [invoice] = order.invoices;
  // Staff may have charged or withdrawn it meanwhile.
  const amount = getOrderPermissions(order, {}).canPayOrder ? invoice?.balance : undefined;
  const showOutcome = () => refetch().catch(reportError);

  const payByCard = async (permanentToken: string) => {
    if (!invoice || !amount) return;
    await processPaymentUsingPermanentToken(
      { invoiceId: invoice.id, amount, permanentToken },
      { hideSuccessMessage: true },
    );
    await showOutcome();
  };

  /** Rejects when the checkout cannot be opened. */
  const payByPaypal = async () => {
    if (!invoice || !amount || !loaded) return;
    await new Promise<void>((resolve, reject) => {
      setupPaysafeCheckout({
        invoiceId: invoice.id,
        amount,
        paysafeProfileId: order.patient.paysafe_profile_id,
        billingAddress: getOrderAddress(order),
        displayPaymentMethods: ["PayPal"],
        onSuccess: (checkout) => {
          checkout.showSuccessScreen(t("paymentSuccessful"));
          reportPayment(amount);
          resolve();
        },
        onError: (checkout, _error, doNotRetry) => {
          checkout.showFailureScreen(t(doNotRetry ? "paymentFailedDoNotRetry" : "paymentFailed"));
          resolve();
        },
        onClose: resolve,
      }).catch(reject);
    });
    await showOutcome();
  };

  return { canPayByPaypal: loaded, payByCard, payByPaypal };
}
