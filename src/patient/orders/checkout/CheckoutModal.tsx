/*
 * Decides what the checkout shows: a notice if the cart was ordered elsewhere, the wizard once its
 * context is there, and until then a loader that can be closed.
 */
import { Loader } from "@/kit/feedback/Loader";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { CheckoutWizard } from "./CheckoutWizard";
import { OrderedElsewhere } from "./OrderedElsewhere";
import { useAutonomousPunctualOrderContext } from "./useAutonomousPunctualOrderContext";

interface CheckoutModalProps {
  onClose: () => void;
}

/** Makes an order of what is in the cart. */
export function CheckoutModal({ onClose }: CheckoutModalProps) {
  const context = useAutonomousPunctualOrderContext();
  // Tested before the context, so that the notice also replaces a wizard that is already open.
  if (useShoppingCart()?.isOrderedElsewhere) return <OrderedElsewhere onClose={onClose} />;
  if (context) return <CheckoutWizard data={context} onClose={onClose} />;
  return (
    <ProcessModalLayout id="checkout" onClose={onClose}>
      <Loader />
    </ProcessModalLayout>
  );
}
