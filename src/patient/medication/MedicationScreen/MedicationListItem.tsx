/*
 * Renders one medication as a row that links to its page, with its current state and, where
 * allowed, a cart button. useCartChoice supplies both the cart state and the toggle, and the same
 * isInCart goes into useMedicationState, so that text and button are worked out from one value.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { DrugImage } from "@/domain/medication/DrugImage";
import { getMedicationDin } from "@/domain/medication/getMedicationDin";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { IconButton } from "@/kit/buttons/IconButton";
import { CheckIcon, PlusIcon } from "@/kit/icons/pictures";
import { ListItemBody } from "@/kit/lists/ListItemBody";
import { ListItemContent, ListItemIcon, ListItemRow } from "@/kit/lists/listItemParts";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";
import { useCartChoice } from "../useCartChoice";
import styles from "./MedicationListItem.module.css";
import { useMedicationState } from "./useMedicationState";

/** A medication with what can be done about it now. */
export function MedicationListItem({ medication }: { medication: medication_display_fieldsFragment }) {
  const { t } = useTranslation("shoppingCart");
  const language = useLanguage();
  // The button needs isOffered and one thing more: the medication is in the cart or has not
  // ceased. A ceased one outside the cart therefore gets no button, while a ceased one already
  // inside can still be taken out from here.
  const { isOffered, isInCart, toggle } = useCartChoice(medication);
  const { form, getNameWithStrength } = getMedicationDisplay(medication);
  // The tone may be missing, in which case the text gets no class of its own.
  const { text, tone } = useMedicationState(medication, isInCart);
  const name = getNameWithStrength(language);
  // One toggle serves both directions, so the label names what the next click will do. The
  // aria-label adds the medicine, as in "Remove from cart: Pantoprazole 40 mg", which tells the
  // buttons of different rows apart.
  const action = isInCart ? t("removeFromCart") : t("addToCart");

  return (
    <ListItemRow className={styles.row}>
      <ListItemIcon>
        <DrugImage din={getMedicationDin(medication)} form={form} />
      </ListItemIcon>
      <ListItemContent>
        <ListItemBody type="localized-link" to="medication-by-id" params={{ id: medication.id }}>
          <span>{name}</span>
          <span className={tone && styles[tone]}>{text}</span>
        </ListItemBody>
      </ListItemContent>
      {isOffered && (isInCart || !isCeased(medication)) && (
        <IconButton
          label={action}
          aria-label={`${t("common:labelWithColon", { label: action })} ${name}`}
          icon={isInCart ? <CheckIcon /> : <PlusIcon />}
          className={joinClasses(styles.cartButton, isInCart && styles.inCart)}
          onClick={toggle}
        />
      )}
    </ListItemRow>
  );
}
