/*
 * Turns the list of missing items into a modal wizard with an introduction in front. Each item
 * selects one prepared step, so the list decides both which steps appear and in what order.
 */
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { MultiStepModal, type MultiStepModalStep } from "@/kit/layout/MultiStepModal";
import { useMyProfileQuery } from "../../profile/useMyProfileQuery";
import { AddInsuranceStep } from "../insurance/AddInsuranceStep";
import { AddDeliveryAddressStep } from "./AddDeliveryAddressStep";
import { AddPaymentMethodStep } from "./AddPaymentMethodStep";
import { CompleteProfileIntroStep } from "./CompleteProfileIntroStep";
import type { ProfileCompletionItem } from "./listMissingInformation";

interface CompleteProfileFlowProps {
  /**
   * Its order becomes the order of the steps: ["insurance", "payment-method"] gives the
   * introduction, then insurance, then the card.
   */
  missingInformation: readonly ProfileCompletionItem[];
  onClose: () => void;
}

/** One step for each thing that is missing, after one that lists them. */
export function CompleteProfileFlow({ missingInformation, onClose }: CompleteProfileFlowProps) {
  const { t } = useTranslation("common");
  const { data } = useMyProfileQuery({ variables: { uid: useOwnUid() } });
  // Undefined until the profile has loaded; the insurance step is given an empty list until then.
  const patient = data?.patient_by_pk;
  // The Record type demands a step for every item, so a new kind of item does not compile until it
  // has one. The `key` values are also what the introduction looks its row texts up by, so they
  // must change together with its CompletionStep type and the translations.
  const steps: Record<ProfileCompletionItem, MultiStepModalStep> = {
    "delivery-address": {
      key: "addDeliveryAddress",
      title: t("completeProfileFlow.titles.deliveryAddress"),
      component: <AddDeliveryAddressStep />,
    },
    insurance: {
      key: "addInsurance",
      title: t("completeProfileFlow.titles.insurance"),
      // The patient's own is missing, whoever else is insured.
      component: <AddInsuranceStep uninsured={patient ? [patient] : []} />,
    },
    "payment-method": {
      key: "addPaymentMethod",
      title: t("completeProfileFlow.titles.paymentMethod"),
      component: <AddPaymentMethodStep />,
    },
  };

  return (
    <MultiStepModal
      skippable
      onClose={onClose}
      steps={[
        { key: "intro", component: <CompleteProfileIntroStep /> },
        ...missingInformation.map((item) => steps[item]),
      ]}
    />
  );
}
