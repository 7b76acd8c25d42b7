import type { UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useLanguage } from "@/core/translation/useLanguage";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { translateFormErrors } from "@/kit/fields/translateFormErrors";
import { Section } from "@/kit/layout/Section";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import type { CartItem } from "../../medication/cart/storedCart";
import { isOrderedEarly } from "./isOrderedEarly";
import { saysMore } from "./saysMore";

export interface CheckoutNoteValues {
  note: string;
}

interface CheckoutNoteSectionProps {
  form: UseFormReturn<CheckoutNoteValues>;
  items: readonly CartItem[];
  /** The one that the items join, with what it says already. */
  openOrder?: { id: number; patient_note: string | null };
}

/** A word for the pharmacy. Whoever orders long before the last fill is used up says why. */
export function CheckoutNoteSection({ form, items, openOrder }: CheckoutNoteSectionProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const { featureFlags } = useRuntimeConfig();
  const cart = useShoppingCart()!;
  const early = items.filter((item) => isOrderedEarly(item, featureFlags));
  const name = early.map((item) => getMedicationDisplay(item).getName(language)).join(", ");
  const isReasonNeeded = early.length > 0;
  const title = isReasonNeeded ? t("autonomousOrderReview.note.title", { name }) : t("notes.title");

  // What was written for another reason gives none.
  const isReason = (note: string) => saysMore(note, openOrder?.patient_note ?? "") || "required";
  const keep = (note: string) => (openOrder ? cart.setOrderNote(openOrder, note) : cart.setNote(note || null));

  return (
    <Section title={title}>
      <TextAreaField
        name="note"
        aria-label={title}
        rows={3}
        autoComplete="off"
        placeholder={isReasonNeeded ? t("autonomousOrderReview.note.placeholder") : t("notes.placeholder")}
        register={form.register}
        rules={isReasonNeeded ? { validate: isReason } : undefined}
        errors={translateFormErrors(form.formState, t, "autonomousOrderReview")}
        onChange={({ target }) => keep(target.value)}
        // Kept in the cart: nobody has to be asked before the checkout closes.
        onInput={(event) => event.stopPropagation()}
      />
    </Section>
  );
}
