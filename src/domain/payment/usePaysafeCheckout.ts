import { useTranslation } from "react-i18next";
import { buildConfig } from "@/core/config/buildConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useTenant } from "@/core/tenant/useTenant";
import { useLanguage } from "@/core/translation/useLanguage";
import { toastList } from "@/kit/actions/toasts";
import { useToast } from "@/kit/actions/useToast";
import { useScript } from "@/kit/data/useScript";
import { PaysafeCheckoutError } from "./PaysafeCheckoutError";
import { type InvoicePayment, useSendPayment } from "./useSendPayment";

/** By the names of the payment service. */
type PaysafePaymentMethod = "Cards" | "Interac" | "PayPal";

/** The open checkout, which shows what became of the payment. */
interface PaysafeCheckout {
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

interface PaysafeCheckoutRequest extends InvoicePayment {
  /** With it the checkout offers the cards that the patient saved. */
  paysafeProfileId: string | null | undefined;
  billingAddress?: BillingAddress | null;
  displayPaymentMethods?: PaysafePaymentMethod[];
  onSuccess: (checkout: PaysafeCheckout) => unknown;
  /** With a `PaysafeCheckoutError` when the payment was refused; anything else leaves open what became of it. */
  onError: (checkout: PaysafeCheckout, error: unknown, doNotRetry: boolean) => unknown;
  /** The checkout is gone: somebody closed it, or what it should pay was paid before. May come after the other two. */
  onClose: () => unknown;
}

interface PermanentTokenPayment extends InvoicePayment {
  /** `paymentToken` of a saved card. */
  permanentToken: string;
}

declare global {
  interface PaysafeLibrary {
    checkout?: {
      setup: (
        key: string,
        options: object,
        onResult: (checkout: PaysafeCheckout | null, error: unknown, result: CheckoutResult | null) => void,
        onClose: () => void,
      ) => void;
    };
  }
}

/** Codes of refusals that another try with the same card only makes worse. */
const finalErrorCodes = ["3009", "3016", "3022"];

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
  const [loaded, hasFailed] = useScript("paysafe-checkout", outsideAddresses.checkoutScript);
  if (hasFailed) throw new Error("The payment service's checkout did not load");

  const payWithResult = async (request: PaysafeCheckoutRequest, checkout: PaysafeCheckout, result: CheckoutResult) => {
    const answer = await sendPayment(request, {
      payment_method: result.paymentMethod,
      payment_token: result.token,
      save_instrument: result.saveInstrument ?? false,
      set_instrument_as_default: result.setInstrumentAsDefault ?? false,
    }).catch((error: Error) => {
      reportError(error);
      return error;
    });
    if (answer instanceof Error) {
      request.onError(checkout, answer, false);
    } else if (answer === "duplicate") {
      checkout.close();
      request.onClose();
    } else if (answer.transaction_status === "COMPLETED") {
      request.onSuccess(checkout);
    } else {
      const error = new PaysafeCheckoutError(answer);
      request.onError(checkout, error, finalErrorCodes.includes(error.code));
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
          payWithResult(request, checkout, result);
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

  /** Never rejects. "unknown" when no answer came: the card may have been charged. */
  const processPaymentUsingPermanentToken = async (
    { permanentToken, ...payment }: PermanentTokenPayment,
    options: { hideSuccessMessage?: boolean; hideErrorMessage?: boolean } = {},
  ): Promise<"paid" | "duplicate" | "refused" | "unknown"> => {
    const showFailure = () => {
      if (!options.hideErrorMessage) shownFailure = showError(t("paymentFailed"));
    };
    // What is tried again has not failed yet.
    if (shownFailure) toastList.remove(shownFailure);
    try {
      const answer = await sendPayment(payment, {
        payment_method: "Cards",
        payment_token: permanentToken,
        save_instrument: false,
        set_instrument_as_default: false,
      });
      if (answer === "duplicate") return "duplicate";
      if (answer.transaction_status !== "COMPLETED") {
        showFailure();
        return "refused";
      }
      if (!options.hideSuccessMessage) showSuccess(t("paymentSuccessful"));
      return "paid";
    } catch (error) {
      reportError(error);
      showFailure();
      return "unknown";
    }
  };

  return { loaded, setupPaysafeCheckout, processPaymentUsingPermanentToken };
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
