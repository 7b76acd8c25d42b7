/*
 * Puts the offer of automatic payments into the checkout and saves the answer. A refusal leaves
 * for the orders, while consent first looks for a default card and goes on to the next step if
 * there is none.
 */
import { useApolloClient } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { AutomaticPaymentsOffer } from "../../account/payment/AutomaticPaymentsOffer";
import { loadPaymentCards } from "../../account/payment/loadPaymentCards";
import { useAutomaticPaymentsConsent } from "../../account/payment/useAutomaticPaymentsConsent";
import { useLeaveForOrders } from "./useLeaveForOrders";

/** Asks whoever has never said so whether coming orders are paid by themselves, and whoever agrees for a card. */
export function CheckoutConsentStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const patientUid = useOwnUid();
  const client = useApolloClient();
  const leaveForOrders = useLeaveForOrders(flowActions);
  const { saveConsent, isSaving } = useAutomaticPaymentsConsent();

  // Runs after consent is given. Saved cards without a default one still lead to the card step,
  // since it is the default card that is looked for here.
  const askForCard = async () => {
    const cards = await loadPaymentCards(client, patientUid);
    if (cards.some(({ defaultCardIndicator }) => defaultCardIndicator)) leaveForOrders();
    else flowActions?.onNext?.();
  };

  return (
    <AutomaticPaymentsOffer
      isProcessing={isSaving}
      onActivateAutomaticPayment={() => saveConsent(true, askForCard)}
      onDoNotActivateAutomaticPayment={() => saveConsent(false, () => leaveForOrders())}
    />
  );
}
