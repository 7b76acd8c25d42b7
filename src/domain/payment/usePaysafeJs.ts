import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { buildConfig } from "@/core/config/buildConfig";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useTenant } from "@/core/tenant/useTenant";
import { useScript } from "@/kit/data/useScript";
import type { HostedField } from "./readCardFailure";

/** As much of the payment service's hosted fields as we use. */
interface HostedFields {
  fields: Record<"cardNumber" | "expiryDate" | "cvv", { isEmpty: () => boolean }> & {
    cardNumber: { on: (event: string, listener: CardNumberListener) => void };
  };
  show: () => Promise<{ card?: { error?: unknown } }>;
  tokenize: (options: object) => Promise<{ token: string }>;
}

type CardNumberListener = (
  instance: unknown,
  event: { data: { isEmpty?: boolean; cardBrand?: string }; target?: unknown },
) => void;

declare global {
  /** Each of its scripts adds a part of its own. */
  interface PaysafeLibrary {
    fields?: {
      setup: (key: string, options: object, onReady: (fields: HostedFields | null, error: unknown) => void) => void;
    };
  }
  interface Window {
    paysafe?: PaysafeLibrary;
  }
}

/**
 * The payment service draws its own fields into the elements with the ids "card-number", "expiration" and "cvv", so that
 * no card data reaches us; `tokenize` gives what stands for the card. One such form at a time in the document.
 */
export function usePaysafeJs() {
  const { t } = useTranslation("adminCreditCards");
  const { activeTenantConfig } = useTenant();
  const [loaded, hasFailed] = useScript("paysafe-card-fields", outsideAddresses.cardFieldsScript);
  const shown = useRef<{ instance: HostedFields; result: { card?: { error?: unknown } } }>(undefined);
  const [cardBrand, setCardBrand] = useState<string>();
  if (hasFailed) throw new Error("The card fields did not load");

  const keep = async (instance: HostedFields) => {
    instance.fields.cardNumber.on("FieldValueChange", (_, { data }) => {
      setCardBrand(data.isEmpty ? undefined : data.cardBrand?.replace(/\s/g, ""));
    });
    shown.current = { instance, result: await instance.show() };
  };

  const setupPaysafeJs = () => {
    if (!loaded) return;
    const options = {
      environment: buildConfig.paysafe.environment,
      currency: "CAD",
      fields: {
        cardNumber: {
          selector: "#card-number",
          placeholder: t("form.placeholders.cardNumber"),
          accessibilityErrorMessage: t("form.errors.cardNumber"),
        },
        expiryDate: { selector: "#expiration", placeholder: t("form.placeholders.expiration") },
        cvv: { selector: "#cvv", placeholder: t("form.placeholders.cvv") },
      },
      // Our own styles do not reach into its frames.
      style: {
        input: { fontFamily: "Figtree, sans-serif", fontWeight: "normal", fontSize: "16px", color: "#0b2852" },
        "::placeholder": { color: "rgba(11, 40, 82, 0.66)" },
      },
    };
    window.paysafe?.fields?.setup(activeTenantConfig.paysafe.publicKey, options, (instance, error) => {
      if (error || !instance) throw error;
      void keep(instance);
    });
  };

  /** Nothing as long as the fields are not there; the service's own error when it refuses what was typed. */
  const tokenize = async () => {
    if (!shown.current) return undefined;
    const { instance, result } = shown.current;
    if (!result.card) throw new Error("card is undefined");
    if (result.card.error) throw new Error("card has error");
    const { token } = await instance.tokenize({
      transactionType: "VERIFICATION",
      paymentType: "CARD",
      merchantRefNum: `merchant-ref-num-${Date.now()}`,
    });
    return token;
  };

  const isFieldEmpty = (name: HostedField) =>
    shown.current?.instance.fields[name === "expiration" ? "expiryDate" : name].isEmpty() ?? true;

  return { loaded, setupPaysafeJs, tokenize, cardBrand, isFieldEmpty };
}
