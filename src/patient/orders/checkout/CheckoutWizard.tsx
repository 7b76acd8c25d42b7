/*
 * Builds the list of checkout steps and leaves the movement between them to MultiStepModal. The
 * address, delivery and insurance steps are included where they are needed; the review is always
 * there, followed by the consent and card steps. What the delivery step settles reaches the review
 * through the cart, while both get the fetched context as a prop.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { MultiStepModal, type MultiStepModalStep } from "@/kit/layout/MultiStepModal";
import { AddInsuranceStep } from "../../account/insurance/AddInsuranceStep";
import { AddDeliveryAddressStep } from "../../account/profileCompletion/AddDeliveryAddressStep";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { CheckoutCardStep } from "./CheckoutCardStep";
import { CheckoutConsentStep } from "./CheckoutConsentStep";
import { CheckoutDeliveryStep } from "./CheckoutDeliveryStep";
import { CheckoutReviewStep } from "./CheckoutReviewStep";
import { findPatientsWithoutInsurance } from "./findPatientsWithoutInsurance";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";
import { useExtendedOrderId } from "./useExtendedOrderId";
import { usePlacedMessage } from "./usePlacedMessage";

interface CheckoutWizardProps {
  data: CheckoutContext;
  onClose: () => void;
}

/** Asks for what an order still needs, shows it, and after the first one offers to pay the next ones by themselves. */
export function CheckoutWizard({ data, onClose }: CheckoutWizardProps) {
  const { t } = useTranslation("orders");
  const cart = useShoppingCart()!;
  const placedMessage = usePlacedMessage();
  const isNewOrder = useExtendedOrderId() === undefined;
  // Computed again on each render, so the insurance step is given the current gap, whereas the
  // state below settles once whether that step exists at all.
  const { patientsWithoutInsurance } = findPatientsWithoutInsurance(cart.getContent().items, data);
  // What a step saves is missing no longer, but the way through the steps stays.
  const [missing] = useState({
    address: !data.patient_by_pk?.addresses.length,
    insurance: patientsWithoutInsurance !== undefined,
  });

  // A step that isn't needed is false here and filtered out at the end. With an address on file
  // and everybody insured, a new order gets delivery, review, consent and card; additions to an
  // open order start at the review.
  const steps: (MultiStepModalStep | false)[] = [
    missing.address && {
      key: "address",
      title: t("deliveryAddresses:titles.deliveryAddress"),
      component: <AddDeliveryAddressStep />,
      required: true,
    },
    isNewOrder && {
      key: "delivery",
      title: t("shipment.title"),
      component: <CheckoutDeliveryStep context={data} />,
      required: true,
    },
    missing.insurance && {
      key: "insurance",
      title: t("insurance.title"),
      component: <AddInsuranceStep skippable uninsured={patientsWithoutInsurance} />,
      required: true,
    },
    { key: "review", title: t("summary"), component: <CheckoutReviewStep context={data} /> },
    {
      key: "automatic-payment-consent",
      // The order has gone out before.
      title: placedMessage,
      component: <CheckoutConsentStep />,
      required: true,
    },
    {
      key: "new-payment-method-form",
      title: t("paymentMethods:titles.addCreditCard"),
      component: <CheckoutCardStep />,
      required: true,
    },
  ];
  return <MultiStepModal steps={steps.filter((step) => step !== false)} onClose={onClose} />;
}
