/*
 * Walks the patient through two screens in one modal: choosing a kind of proof, then uploading it.
 * The chosen method is the only state, and it decides which screen stands in the layout and
 * whether the layout gets a title and a close handler. Going back clears the method, which brings
 * the choice up again.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { IdentityMethodSelectionStep, type IdentityVerificationMethod } from "./IdentityMethodSelectionStep";
import { IdentityUploadStep } from "./IdentityUploadStep";

interface IdentityVerificationModalProps {
  /** Of the order that is being confirmed. */
  orderId: number;
  onClose: () => void;
  /** The pharmacy has the proof; confirms the order. */
  onComplete: () => Promise<unknown>;
}

/** Asks for a document that proves who the patient is. */
export function IdentityVerificationModal({ orderId, onClose, onComplete }: IdentityVerificationModalProps) {
  const { t } = useTranslation("identityVerification");
  const [method, setMethod] = useState<IdentityVerificationMethod>();

  return (
    <ProcessModalLayout
      id={`identity-verification-${orderId}`}
      title={method && t("confirmYourIdentity")}
      onClose={method && onClose}
    >
      {method ? (
        <IdentityUploadStep
          selectedMethod={method}
          onPrevious={() => setMethod(undefined)}
          onCancel={onClose}
          onComplete={async () => {
            // The modal closes after the confirmation has resolved. If it rejects, `onClose` isn't
            // reached and the upload step gets the rejection.
            await onComplete();
            onClose();
          }}
        />
      ) : (
        <IdentityMethodSelectionStep handleMethodSelection={setMethod} onCancel={onClose} />
      )}
    </ProcessModalLayout>
  );
}
