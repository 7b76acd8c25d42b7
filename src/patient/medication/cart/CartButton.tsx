/*
 * Shows how many medications the cart holds and leads to the cart page. The number comes from the
 * shopping cart context, and a copy of it in state lets the button slide away before it is gone.
 * Where an order can still take more, a click first opens a dialog, and the answer decides whether
 * that order's number goes along in the query.
 */
import { format } from "date-fns";
import { fr } from "date-fns/locale/fr";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useLanguage } from "@/core/translation/useLanguage";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { TextButton } from "@/kit/buttons/TextButton";
import { ChevronRightIcon } from "@/kit/icons/pictures";
import { Dialog } from "@/kit/modals/Dialog";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CartButton.module.css";
import { useShoppingCart } from "./CartProvider";

interface CartButtonProps {
  /** An order that can still take more: the patient is asked which one the items are for. */
  editableActiveOrder?: { id: number; planned_arrival_date?: string | null };
}

/** The way to the cart, there while it holds something. */
export function CartButton({ editableActiveOrder }: CartButtonProps) {
  const { t } = useTranslation("shoppingCart");
  const navigate = useNavigate();
  const { path } = useLocalizedRoutes().getRouteByName("shopping-cart");
  // Counts different medications, not quantities, since items are keyed by id. Without a cart
  // provider the count is 0.
  const count = Object.keys(useShoppingCart()?.getContent().items ?? {}).length;
  // Stays until it has slid away.
  const [shownCount, setShownCount] = useState(count);
  const [isAsked, setIsAsked] = useState(false);
  // Set while rendering, so that a new number shows at once; the comparison keeps this from
  // looping. Going from 2 to 0 is skipped: the disabled button still reads 2 until
  // `onAnimationEnd` stores 0.
  if (count > 0 && count !== shownCount) setShownCount(count);
  // Has to stay below the hooks, which must run in the same order on every render.
  if (shownCount === 0) return null;

  // Without an argument it leads to a new order; with "?orderId=12" the cart page is told which
  // order to extend.
  const open = (search = "") => {
    setIsAsked(false);
    navigate(path + search);
  };

  return (
    <>
      <button
        type="button"
        className={joinClasses(styles.button, count === 0 && styles.leaving)}
        disabled={count === 0}
        onAnimationEnd={() => setShownCount(count)}
        onClick={() => (editableActiveOrder ? setIsAsked(true) : open())}
      >
        <span className={styles.count}>{shownCount}</span>
        {editableActiveOrder ? t("medication:addToCurrentOrder") : t("cart")}
        <ChevronRightIcon />
      </button>
      {editableActiveOrder && (
        <Dialog
          open={isAsked}
          title={t("medication:addToCurrentOrderModal.title")}
          onClose={() => setIsAsked(false)}
          buttons={[
            <TextButton key="new" color="secondary" onClick={() => open()}>
              {t("medication:addToCurrentOrderModal.actions.createNewOrder")}
            </TextButton>,
            <TextButton key="add" onClick={() => open(`?orderId=${editableActiveOrder.id}`)}>
              {t("common:continue")}
            </TextButton>,
          ]}
        >
          <AddToOrderMessage arrival={editableActiveOrder.planned_arrival_date ?? ""} />
        </Dialog>
      )}
    </>
  );
}

function AddToOrderMessage({ arrival }: { arrival: string }) {
  const { t } = useTranslation("medication");
  const day = parseServerDate(arrival);
  // The fifth of March reads "05 mars" in French and "March 05" otherwise.
  const date = useLanguage() === "fr" ? format(day, "dd MMMM", { locale: fr }) : format(day, "MMMM dd");
  return t("addToCurrentOrderModal.message", { date });
}
