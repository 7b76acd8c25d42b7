/*
 * Shows one medication with two separate targets: a button with its name and tags, which opens the
 * preferences, and a checkbox for taking it into the order. The ticked state belongs to the
 * parent: it comes in as isSelected, and a press only calls onToggle.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { Checkbox } from "@/kit/fields/Checkbox";
import { ListItemBody } from "@/kit/lists/ListItemBody";
import { ListItemContent, ListItemRow } from "@/kit/lists/listItemParts";
import { useModal } from "@/kit/modals/useModal";
import { CartItemTags } from "../../CartItemTags";
import { OrderItemLabel } from "../../OrderItemLabel";
import styles from "./LineItemsMedicationRow.module.css";
import { MedicationPreferencesModal } from "./MedicationPreferencesModal";
import type { orderable_medicationFragment } from "./OrderableMedication.generated";

interface LineItemsMedicationRowProps {
  /**
   * The element type of the fragment's list, which the preferences window takes too, so the
   * medication is passed on as it is.
   */
  medication: orderable_medicationFragment["medication"][number];
  isSelected: boolean;
  onToggle: () => void;
}

/** A medication that the order may hold. A press on its name leads to how it is to come. */
export function LineItemsMedicationRow({ medication, isSelected, onToggle }: LineItemsMedicationRowProps) {
  const language = useLanguage();
  const [changePreferences] = useModal(MedicationPreferencesModal, { medication });
  // The checkbox stands beside the button and not inside it, so ticking does not also open the
  // preferences. Its label is spoken only.
  return (
    <ListItemRow>
      <ListItemContent>
        <ListItemBody type="button" onClick={() => changePreferences()}>
          <OrderItemLabel item={medication} />
          <CartItemTags item={{ prescriptions: medication.all_prescriptions }} />
        </ListItemBody>
      </ListItemContent>
      <Checkbox
        className={styles.checkbox}
        aria-label={getMedicationDisplay(medication).getNameWithStrength(language)}
        checked={isSelected}
        onChange={onToggle}
      />
    </ListItemRow>
  );
}
