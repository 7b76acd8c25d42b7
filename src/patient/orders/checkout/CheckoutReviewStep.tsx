/*
 * Shows the complete order and sends it on confirmation, either as a new order or as additions to
 * an open one. Which of the two it is follows from useExtendedOrderId and decides where the day
 * and the note come from. Confirming validates the note, then checks the day, then asks about
 * missing insurance if there is a gap, and hands over to usePlaceOrder at the end.
 */
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useToast } from "@/kit/actions/useToast";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { useModal } from "@/kit/modals/useModal";
import { AddInsuranceStep } from "../../account/insurance/AddInsuranceStep";
import { validateArrivalDate } from "../../delivery/arrivalWindow";
import { CHECKOUT_WAIT_BUSINESS_DAYS } from "../../delivery/checkoutWaitBusinessDays";
import { type CartContent, useShoppingCart } from "../../medication/cart/CartProvider";
import { findExtendableOrder } from "../../medication/cart/findExtendableOrder";
import { ContinueWithoutInsuranceDialog } from "../ContinueWithoutInsuranceDialog";
import { MissingInformationCard } from "../MissingInformationCard";
import { OrderClosedNotice } from "../OrderClosedNotice";
import { AutomaticPaymentsHint } from "./AutomaticPaymentsHint";
import { CheckoutContentSection } from "./CheckoutContentSection";
import { CheckoutDeliverySection } from "./CheckoutDeliverySection";
import { CheckoutNoteSection, type CheckoutNoteValues } from "./CheckoutNoteSection";
import { findPatientsWithoutInsurance } from "./findPatientsWithoutInsurance";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";
import { useCartDelivery } from "./useCartDelivery";
import { useExtendedOrderId } from "./useExtendedOrderId";
import { usePlaceOrder } from "./usePlaceOrder";

interface CheckoutReviewStepProps extends Partial<MultiStepModalStepProps> {
  context: CheckoutContext;
}

/** The whole order, before the patient confirms it. */
export function CheckoutReviewStep({ context, flowActions, wizard }: CheckoutReviewStepProps) {
  const { t } = useTranslation("orders");
  const cart = useShoppingCart()!;
  const orderId = useExtendedOrderId();
  const isNewOrder = orderId === undefined;
  const patient = context.patient_by_pk;
  // Consent counts as answered whether it is true or false; null or a missing patient leaves the
  // question open.
  const { placeOrder, isPlacing, placedContent } = usePlaceOrder({
    hasAnsweredConsent: typeof patient?.has_consented_to_automatic_payments === "boolean",
    flowActions,
    wizard,
  });
  // Once usePlaceOrder provides the placed content, it takes precedence over the cart, so the
  // summary no longer follows what happens to the cart.
  const content = placedContent ?? cart.getContent();
  const items = Object.values(content.items);
  const delivery = useCartDelivery(content, context);

  const { hasDependents, patientsWithoutInsurance } = findPatientsWithoutInsurance(content.items, context);
  const [addInsurance] = useModal(AddInsuranceStep, { isModal: true, uninsured: patientsWithoutInsurance });
  const [isAskedAboutInsurance, setIsAskedAboutInsurance] = useState(false);

  const { showError } = useToast();
  // The arrival window is checked for new orders only. The comparison with true is strict because
  // any other result, even a truthy one, means that the day won't do.
  const isDatePossible =
    !isNewOrder || validateArrivalDate(content.deliveryDate, delivery.rate, CHECKOUT_WAIT_BUSINESS_DAYS) === true;

  // Filtering by id first keeps another extendable order of the patient from being taken for the
  // one the cart adds to.
  const openOrder = findExtendableOrder(patient?.editable_active_orders.filter(({ id }) => id === orderId) ?? []);
  // The cart still refers to an order that can no longer be extended: a notice appears and
  // confirming is disabled.
  const isOrderClosed = !isNewOrder && !openOrder;
  // Another window may choose a day for a new order in the same cart.
  const deliveryDate = openOrder ? parseServerDate(openOrder.planned_arrival_date ?? "") : content.deliveryDate;
  // Keeps the open order as it was on the first render, even if the context changes later, and
  // placeOrder receives this one. The default applies while the state is undefined, which is when
  // no open order was found at first.
  const [seenOrder = openOrder] = useState(openOrder);
  const form = useForm<CheckoutNoteValues>({
    defaultValues: { note: (openOrder ? getOrderNote(openOrder, content) : content.note) ?? "" },
  });

  const send = async () => {
    setIsAskedAboutInsurance(false);
    const note = form.getValues("note").trim() || null;
    await placeOrder({ ...delivery, items, deliveryDate: deliveryDate!, note }, seenOrder);
  };
  // If someone is uninsured, this just opens the dialog; the order goes out when the dialog calls
  // send.
  const confirmCheckout = form.handleSubmit(async () => {
    if (!isDatePossible) return showError(t("orderDetails.detailsAlert.deliveryNotPossible"));
    if (patientsWithoutInsurance) setIsAskedAboutInsurance(true);
    else await send();
  });

  // Confirming is disabled while the order is being sent and also once placedContent is set, which
  // guards against a second order from this step. A destination is demanded of new orders only.
  return (
    <>
      <ContinueWithoutInsuranceDialog
        open={isAskedAboutInsurance}
        confirm={send}
        dismiss={() => setIsAskedAboutInsurance(false)}
        isProcessing={isPlacing}
      />
      <div>
        {isOrderClosed && <OrderClosedNotice />}
        <CheckoutDeliverySection
          delivery={delivery}
          deliveryDate={deliveryDate}
          isReadOnly={!isNewOrder}
          isDatePossible={isDatePossible}
        />
        <MissingInformationCard
          hasDependents={hasDependents}
          missingInformation={{ insuranceInformation: patientsWithoutInsurance && { patientsWithoutInsurance } }}
          onAddInsurance={() => addInsurance()}
        />
        <CheckoutContentSection items={items} orderedItems={isNewOrder ? undefined : content.activeOrderItems} />
        {patient?.has_consented_to_automatic_payments && <AutomaticPaymentsHint />}
        <CheckoutNoteSection form={form} items={items} openOrder={openOrder} />
      </div>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            type: "button",
            onClick: confirmCheckout,
            loading: isPlacing,
            disabled:
              isPlacing ||
              Boolean(placedContent) ||
              isOrderClosed ||
              (isNewOrder && !delivery.destination) ||
              items.length === 0,
            children: t("confirmation.confirmMyOrder"),
          }}
          cancel={{ onClick: flowActions?.onPrevious, disabled: isPlacing, children: t("common:back") }}
        />
      </ProcessModalFooter>
    </>
  );
}

/** What was typed here, unless the order has been given another note since. */
function getOrderNote(order: { id: number; patient_note: string | null }, { orderNotes }: CartContent) {
  // Say "Ring twice" was typed while the order's note was "Ring". As long as the order still says
  // "Ring", "Ring twice" is returned; once it says "Knock", "Knock" is. With nothing kept, before
  // reads as undefined, which isn't equal to null, so the order's own note is returned even when
  // it is null.
  const kept = orderNotes?.[order.id];
  return kept?.before === order.patient_note ? kept.typed : order.patient_note;
}
