/*
 * Shows the cart's items and leads on to checkout. When useExtendedOrderId gives an id, the
 * matching editable order is picked out of the patient query, and an effect hands its medication,
 * date, delivery type, address and locker to the cart shared through CartProvider. The list then
 * shows the cart's new items together with what that order already holds. If the id no longer
 * leads to an extendable order, the main button stops opening checkout and begins a new order with
 * the same items instead.
 */
import { useEffect, useEffectEvent } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useOwnUid } from "@/core/session/useOwnUid";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getFamily } from "@/domain/clients/getFamily";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { lazyModal } from "@/kit/layout/lazyModal";
import { PageLayout } from "@/kit/layout/PageLayout";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { useModal } from "@/kit/modals/useModal";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { findExtendableOrder } from "../../medication/cart/findExtendableOrder";
import { useCartCheckOnEntry } from "../../medication/cart/useCartCheck";
import { useMedicationQuery } from "../../medication/useMedicationQuery";
import { saysMore } from "../checkout/saysMore";
import { useExtendedOrderId } from "../checkout/useExtendedOrderId";
import { OrderClosedNotice } from "../OrderClosedNotice";
import { CartItemsList } from "./CartItemsList";

const CheckoutModal = lazyModal(async () => (await import("../checkout/CheckoutModal")).CheckoutModal);

/** What the patient is about to order, alone or together with what an open order holds. */
export function ShoppingCartScreen() {
  const { t } = useTranslation("shoppingCart");
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const goBack = useGoBack("medication");
  const cart = useShoppingCart()!;
  const { items, activeOrderItems, note = "", orderNotes } = cart.getContent();
  const orderId = useExtendedOrderId();
  const { data, error } = useMedicationQuery({ variables: { uid: useOwnUid() }, fetchPolicy: "cache-first" });
  const [checkOut] = useModal(CheckoutModal);
  usePageTitle(t("title"));
  useCartCheckOnEntry();

  const patient = data?.patient_by_pk;
  const shownItems = Object.values(items);
  // Without an orderId no id matches, so the filter leaves an empty list, as it does while the
  // patient is still loading.
  const order = findExtendableOrder(patient?.editable_active_orders.filter(({ id }) => id === orderId) ?? []);
  // Closed is only concluded once the patient has loaded. With an orderId and no data yet, order
  // is missing too, and without the patient check the screen would take every order for closed
  // until the query answers.
  const isOrderClosed = orderId !== undefined && Boolean(patient) && !order;

  // An effect event reads the latest cart and patient without making them dependencies. The
  // handlers change the cart, so an effect that depended on the cart could set itself off again.
  const loadOrder = useEffectEvent(() => {
    if (!order) return;
    const orderedIds = order.order_line_items.map(({ medication_id }) => medication_id);
    // A renewal's order holds what comes by itself.
    const known = getFamily(patient).flatMap((person) => [...person.medication, ...person.auto_renew_medication]);
    // Ordered medication is matched against the whole family's lists, since an order can hold what
    // belongs to a dependent. An ordered id that nobody lists is left out.
    cart.handleActiveOrderItemsChange(known.filter(({ id }) => orderedIds.includes(id)));
    cart.handleDeliveryDateChange(order.planned_arrival_date ? parseServerDate(order.planned_arrival_date) : null);
    cart.handleDeliveryTypeChange(order.delivery_type ?? "STANDARD");
    cart.handleAddressIdChange(order.address?.id ?? patient?.default_address_id);
    cart.handleLockerIdChange(order.locker?.id);
  });
  // Runs again whenever order is a different object, which puts the order's values over delivery
  // choices made in the cart since.
  useEffect(() => loadOrder(), [order]);

  // An error is thrown only when there is nothing to show; with data at hand the screen stays
  // usable.
  if (!data && error) throw error;

  const beginNewOrder = () => {
    const typed = orderNotes?.[orderId!]?.typed ?? "";
    // The words typed for the closed order move into the cart's note, after what it already says.
    // Note "A" and typed "B" become two lines; filter drops an empty part, so no blank line is
    // left at either end. When saysMore refuses, the note stays as it is.
    if (saysMore(typed, note)) cart.setNote([note, typed].filter(Boolean).join("\n"));
    // Replacing the history entry keeps the back button from returning to the closed order's cart.
    navigate(getRouteByName("shopping-cart").path, { replace: true });
  };

  const hasItems = shownItems.length > 0;
  const next = isOrderClosed
    ? {
        onClick: beginNewOrder,
        children: t("medication:addToCurrentOrderModal.actions.createNewOrder"),
      }
    : { onClick: () => checkOut(), children: t("proceedToCheckout") };

  return (
    <PageLayout
      id="shopping-cart"
      title={t("title")}
      loading={!data}
      footer={
        data && (
          <FormFooterButtons
            next={hasItems ? { type: "button", ...next } : undefined}
            cancel={{
              onClick: goBack,
              children: t(hasItems ? "common:cancel" : "common:goBack"),
            }}
          />
        )
      }
    >
      {isOrderClosed && hasItems && <OrderClosedNotice />}
      {hasItems ? (
        <CartItemsList items={shownItems} orderedItems={order && activeOrderItems} />
      ) : (
        <IllustratedEmptyState title={t("theresNothingHere")} text={t("addMoreMedicationOnMedicationPage")} />
      )}
    </PageLayout>
  );
}
