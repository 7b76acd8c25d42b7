/*
 * Puts the offer of automatic payments to the patient and saves a yes or a no by the same call,
 * leaving `onClose` to `saveConsent` instead of calling it on the press.
 */
import { AutomaticPaymentsOffer } from "../../../account/payment/AutomaticPaymentsOffer";
import { useAutomaticPaymentsConsent } from "../../../account/payment/useAutomaticPaymentsConsent";

/** Stays until there is an answer. */
export function AutomaticPaymentsOfferStep({ onClose }: { onClose: () => void }) {
  const { saveConsent, isSaving } = useAutomaticPaymentsConsent();
  return (
    <AutomaticPaymentsOffer
      isProcessing={isSaving}
      onActivateAutomaticPayment={() => saveConsent(true, onClose)}
      onDoNotActivateAutomaticPayment={() => saveConsent(false, onClose)}
    />
  );
}
