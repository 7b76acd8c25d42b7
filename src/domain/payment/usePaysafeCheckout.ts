import "@/translations/orderTexts";
import { useTranslation } from "react-i18next";
import { buildConfig } from "@/core/config/buildConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useTenant } from "@/core/tenant/useTenant";
import { useLanguage } from "@/core/translation/useLanguage";
import { toastList } from "@/kit/actions/toasts";
import { useToast } from "@/kit/actions/useToast";
import { useScript } from "@/kit/data/useScript";
import type { InvoicePayment } from "./getInvoicePayment";
import { PaymentNotTried } from "./PaymentNotTried";
import { PaysafeCheckoutError } from "./PaysafeCheckoutError";
import { type PaymentMeans, useSendPayment } from "./useSendPayment";

/** By the names of the payment service. */
type PaysafePaymentMethod = "Cards" | "Interac" | "PayPal";

/** Shows what became of the payment. */
interface OutcomeScreen {
  showSuccessScreen: (text: string) => void;
  showFailureScreen: (text: string, title?: string) => void;
  close: () => void;
}

interface CheckoutResult {
  token: string;
  paymentMethod: string;
  saveInstrument?: boolean;
  setInstrumentAsDefault?: boolean;
}

interface BillingAddress {
  country_code?: string | null;
  postcode?: string | null;
  locality?: string | null;
  region?: string | null;
  address_line1?: string | null;
  address_line2?: string | null;
}

interface PaymentRequest extends InvoicePayment {
  /** Asked right before the payment is sent: the page may have stood open for long. Without it the back end alone decides. */
  isStillDue?: () => boolean;
}

interface PaysafeCheckoutRequest extends PaymentRequest {
  /** With it the checkout offers the cards that the patient saved. */
  paysafeProfileId: string | null | undefined;
  billingAddress?: BillingAddress | null;
  displayPaymentMethods?: PaysafePaymentMethod[];
  onSuccess: (screen: OutcomeScreen) => unknown;
  /** Nothing was charged: with a `PaysafeCheckoutError` because the payment was refused, or with a `PaymentNotTried`. */
  onError: (screen: OutcomeScreen, error: unknown, doNotRetry: boolean) => unknown;
  /** The checkout is gone. May come beside the other two. */
  onClose: () => unknown;
}

interface PermanentTokenPayment extends PaymentRequest {
  /** `paymentToken` of a saved card. */
  permanentToken: string;
}

declare global {
  interface PaysafeLibrary {
    checkout?: {
      setup: (
        key: string,
        options: object,
        onResult: (checkout: OutcomeScreen | null, error: unknown, result: CheckoutResult | null) => void,
        onClose: () => void,
      ) => void;
    };
  }
}

/** The message about the last payment that failed. The window where it was made is closed by then. */
let shownFailure: number | undefined;

/**
 * Takes payments for invoices: by the payment service's own dialog, so that no card data reaches us, or by a saved card.
 * It does not keep anybody from paying twice at once; the caller disables its buttons meanwhile.
 */
export function usePaysafeCheckout() {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const { activeTenantConfig } = useTenant();
  const { getSingleUseProfileToken } = useFunctionsApi();
  const { showSuccess, showError } = useToast();
  const sendPayment = useSendPayment();
  const [isScriptSettled, hasFailed] = useScript("paysafe-checkout", outsideAddresses.checkoutScript);
  const loaded = isScriptSettled && !hasFailed;

  const pay = async ({ isStillDue, invoiceId, amount }: PaymentRequest, means: PaymentMeans, onDoubt?: () => void) => {
    if (isStillDue?.() === false) return new PaymentNotTried();
    const outcome = await sendPayment({ invoiceId, amount }, means, onDoubt);
    if (outcome === "settled") showSuccess(t("paymentMadeBefore"));
    return outcome;
  };

  const payWithResult = async (request: PaysafeCheckoutRequest, checkout: OutcomeScreen, result: CheckoutResult) => {
    let screen: OutcomeScreen = checkout;
    // The page below tells that nobody knows yet, and later what came of it.
    const leaveToPage = () => {
      screen = {
        showSuccessScreen: showSuccess,
        showFailureScreen: (text, title) => showError(title ?? text),
        close: () => {},
      };
      checkout.close();
    };
    const means = {
      payment_method: result.paymentMethod,
      payment_token: result.token,
      save_instrument: result.saveInstrument ?? false,
      set_instrument_as_default: result.setInstrumentAsDefault ?? false,
    };
    const outcome = await pay(request, means, leaveToPage);
    if (outcome === "settled") {
      checkout.close();
      request.onClose();
    } else if (outcome === "paid") {
      request.onSuccess(screen);
    } else {
      request.onError(screen, outcome, outcome instanceof PaysafeCheckoutError && outcome.isFinal);
    }
  };

  /** Resolves when the checkout is open; rejects when it cannot be. */
  const setupPaysafeCheckout = async (request: PaysafeCheckoutRequest) => {
    if (!loaded) return;
    const singleUseProfileToken = await getSingleUseProfileToken(request.paysafeProfileId);
    window.paysafe?.checkout?.setup(
      activeTenantConfig.paysafe.publicKey,
      {
        environment: buildConfig.paysafe.environment,
        currency: "CAD",
        imageUrl: getLogoAddress(),
        showSaveCardCheckboxes: true,
        displayPaymentMethods: request.displayPaymentMethods ?? ["Cards", "PayPal"],
        amount: request.amount,
        locale: language === "fr" ? "fr_CA" : "en_US",
        companyName: activeTenantConfig.name,
        buttonColor: "#186AFF",
        ...(singleUseProfileToken && { singleUseProfileToken }),
        ...(request.billingAddress && { billingAddress: describeAddress(request.billingAddress) }),
        paymentMethodDetails: { paypal: { shippingPreference: "SET_PROVIDED_ADDRESS" } },
      },
      (checkout, error, result) => {
        if (checkout && result && !error) {
          payWithResult(request, checkout, result).catch((failure) => {
            reportError(failure);
            checkout.close();
          });
          return;
        }
        reportError(error);
        if (checkout) {
          request.onError(checkout, error, false);
        } else {
          showError(t("paymentFailed"));
          request.onClose();
        }
      },
      request.onClose,
    );
  };

  const processPaymentUsingPermanentToken = async (
    { permanentToken, ...request }: PermanentTokenPayment,
    options: { hideSuccessMessage?: boolean; hideErrorMessage?: boolean } = {},
  ) => {
    // What is tried again has not failed yet.
    if (shownFailure) toastList.remove(shownFailure);
    const answer = await pay(request, {
      payment_method: "Cards",
      payment_token: permanentToken,
      save_instrument: false,
      set_instrument_as_default: false,
    });
    const isCardGone = answer instanceof HttpError && answer.status === 403;
    const outcome = isCardGone ? new PaymentNotTried("paymentCardRemoved") : answer;
    if (outcome === "paid" && !options.hideSuccessMessage) showSuccess(t("paymentSuccessful"));
    if (outcome instanceof Error && !options.hideErrorMessage) {
      shownFailure = showError(t(outcome instanceof PaymentNotTried ? outcome.reason : "paymentFailed"));
    }
    return outcome;
  };

  return { loaded, hasFailed, setupPaysafeCheckout, processPaymentUsingPermanentToken };
}

function getLogoAddress() {
  const { canonicalUrl } = buildConfig.application;
  return canonicalUrl.startsWith("https://") ? `${canonicalUrl}/orpix.png` : outsideAddresses.checkoutLogo;
}

function describeAddress(address: BillingAddress) {
  return {
    country: address.country_code,
    zip: address.postcode,
    city: address.locality,
    state: address.region,
    street: address.address_line1,
    street2: address.address_line2,
    useAsShippingAddress: true,
  };
}
