/*
 * Turns a yes, no or unknown answer into a coloured tag, with the texts chosen by kind.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";

/**
 * Declared as const so that the keys keep their literal types for t, and kind can be derived from
 * them.
 */
const texts = {
  renewal: {
    yes: "customerInfo.autoRenew.hasAllowedAutoRenew",
    no: "customerInfo.autoRenew.hasNotAllowedAutoRenew",
    unknown: "customerInfo.autoRenew.unknown",
  },
  payments: {
    yes: "customerInfo.automaticPayments.hasAllowedAutomaticPayments",
    no: "customerInfo.automaticPayments.hasNotAllowedAutomaticPayments",
    unknown: "customerInfo.automaticPayments.unknown",
  },
} as const;

interface AutomaticTagProps {
  kind: keyof typeof texts;
  /** Null while the client hasn't said. */
  isAutomatic: boolean | null;
}

/** Whether a client's orders renew, or are paid, by themselves. */
export function AutomaticTag({ kind, isAutomatic }: AutomaticTagProps) {
  const { t } = useTranslation("adminOrders");
  // Null is handled first, as below it would count as a no.
  if (isAutomatic === null) return <Tag type="warning">{t(texts[kind].unknown)}</Tag>;
  return <Tag type={isAutomatic ? "success" : "danger"}>{t(texts[kind][isAutomatic ? "yes" : "no"])}</Tag>;
}
