/*
 * Offers one button that puts a medication into the cart or takes it out again, with the state and
 * the toggle both coming from the cart hook.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";
import { useCartChoice } from "../useCartChoice";

export function CartFooter({ medication }: { medication: medication_display_fieldsFragment }) {
  const { t } = useTranslation("shoppingCart");
  const { isOffered, isInCart, toggle } = useCartChoice(medication);
  // A medication that isn't offered gets no footer, even if it is in the cart.
  if (!isOffered) return null;

  return (
    <div>
      <Button fluid primary={!isInCart} onClick={toggle}>
        {isInCart ? t("removeFromCart") : t("addToCart")}
      </Button>
    </div>
  );
}
