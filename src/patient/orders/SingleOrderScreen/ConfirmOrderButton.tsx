import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { ContinueWithoutInsuranceDialog } from "../ContinueWithoutInsuranceDialog";
import { useOrderContext } from "./OrderContext";
import type { SingleOrder } from "./SingleOrder";
import { useConfirmOrder } from "./useConfirmOrder";

const IdentityVerificationModal = lazyModal(
  async () => (await import("../../account/identityVerification/IdentityVerificationModal")).IdentityVerificationModal,
);

/** Confirms the order, after what is asked of somebody without insurance and of somebody whom the pharmacy doesn't know. */
export function ConfirmOrderButton() {
  const { t } = useTranslation("orders");
  const { order, missingInformation, actionPermissions, isProcessing } = useOrderContext();
  const [isAskedAboutInsurance, setIsAskedAboutInsurance] = useState(false);
  const confirm = useConfirmOrder();
  // The page goes on behind what is asked, where nobody sees what changes.
  const confirmSeen = useRef(confirm);
  const [verifyIdentity] = useModal(IdentityVerificationModal, {
    orderId: order.id,
    onComplete: () => confirmSeen.current(),
  });

  const confirmOrder = () => {
    setIsAskedAboutInsurance(false);
    if (isIdentified(order.patient)) confirmSeen.current();
    else verifyIdentity();
  };

  const begin = () => {
    confirmSeen.current = confirm;
    if (missingInformation.insuranceInformation) setIsAskedAboutInsurance(true);
    else confirmOrder();
  };

  return (
    <>
      <Button primary fluid loading={isProcessing} disabled={!actionPermissions.canConfirmOrder} onClick={begin}>
        {t("confirmation.confirmMyOrder")}
      </Button>
      <ContinueWithoutInsuranceDialog
        open={isAskedAboutInsurance}
        confirm={confirmOrder}
        dismiss={() => setIsAskedAboutInsurance(false)}
      />
    </>
  );
}

/** A health card proves who somebody is as well; neither has to be looked at before the order is confirmed. */
function isIdentified({ identity_verifications, public_insurances }: SingleOrder["patient"]) {
  return identity_verifications.length > 0 || public_insurances.length > 0;
}
