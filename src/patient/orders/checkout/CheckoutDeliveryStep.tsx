/*
 * Lets the patient choose the place and arrival day of a new order before the wizard moves on.
 * Choices of place go straight to the cart, and useCartDelivery resolves them against the fetched
 * context into what is shown. The day is held by a form and written to the cart on submit.
 */
import { isValid } from "date-fns";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useToast } from "@/kit/actions/useToast";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { Section } from "@/kit/layout/Section";
import { WizardStepFooter } from "../../account/WizardStepFooter";
import { CHECKOUT_WAIT_BUSINESS_DAYS } from "../../delivery/checkoutWaitBusinessDays";
import { DeliveryTypeChoice } from "../../delivery/DeliveryTypeChoice";
import { PlannedArrivalDatePicker, type PlannedArrivalDateValues } from "../../delivery/PlannedArrivalDatePicker";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { DatesWarning } from "./DatesWarning";
import { PlaceMovedNotice } from "./PlaceMovedNotice";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";
import { useCartDelivery } from "./useCartDelivery";

interface CheckoutDeliveryStepProps extends Partial<MultiStepModalStepProps> {
  context: CheckoutContext;
}

/** Where a new order goes, and when it is to arrive. */
export function CheckoutDeliveryStep({ context, flowActions }: CheckoutDeliveryStepProps) {
  const { t } = useTranslation("orders");
  const { showError } = useToast();
  const cart = useShoppingCart()!;
  const content = cart.getContent();
  const { deliveryType, address, locker, destination, rate, hasMoved } = useCartDelivery(content, context);
  // An absent or invalid day becomes null, which the form holds as no day chosen.
  const plannedArrivalDate = isValid(content.deliveryDate) ? content.deliveryDate! : null;
  // The summary may change the day as well.
  const form = useForm<PlannedArrivalDateValues>({ values: { plannedArrivalDate } });

  const goOn = form.handleSubmit(({ plannedArrivalDate: day }) => {
    // Without a destination nothing is written, and the wizard stays on this step.
    if (!destination) return showError(t("delivery.noAddress"));
    // These are the resolved values, which may differ from what the cart holds. Storing them makes
    // the cart agree with the screen even if the patient has touched nothing.
    cart.handleDeliveryTypeChange(deliveryType);
    cart.handleAddressIdChange(address?.id);
    // For a delivery, the locker in the cart isn't written here.
    if (deliveryType === "PICK_UP") cart.handleLockerIdChange(locker?.id);
    cart.handleDeliveryDateChange(day);
    // Comes last, so that the next step finds the place and the day in the cart.
    flowActions?.onNext?.();
  });

  return (
    <>
      {hasMoved && <PlaceMovedNotice place={destination} />}
      <DeliveryTypeChoice
        address={address}
        locker={locker}
        deliveryType={deliveryType}
        handleAddressIdChange={cart.handleAddressIdChange}
        handleLockerIdChange={cart.handleLockerIdChange}
        handleDeliveryTypeChange={cart.handleDeliveryTypeChange}
      />
      <Section title={t("delivery.date.availableDates")}>
        <PlannedArrivalDatePicker form={form} rate={rate} waitNBusinessDays={CHECKOUT_WAIT_BUSINESS_DAYS}>
          <DatesWarning />
        </PlannedArrivalDatePicker>
      </Section>
      <WizardStepFooter actions={flowActions} onSubmit={goOn} />
    </>
  );
}
