import { useEffect, useEffectEvent } from "react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import { Section } from "@/kit/layout/Section";
import { useUpdateOrderMutation } from "../../delivery/useUpdateOrderMutation";
import { useOrderContext } from "./OrderContext";

/** The patient's words to the pharmacy. Once the order is closed, only those that have reached it. */
export function OrderNoteField() {
  const { t } = useTranslation("orders");
  const { order, orderState } = useOrderContext();
  const isOpen = orderState.status === "confirmation";

  if (!isOpen && !order.patient_note) return null;
  return (
    <Section title={t("notes.title")}>
      {isOpen ? (
        <OpenNoteField />
      ) : (
        <TextAreaField name="note" rows={3} aria-label={t("notes.title")} value={order.patient_note ?? ""} readOnly />
      )}
    </Section>
  );
}

/** Words are kept as soon as the patient pauses, or leaves the field. */
function OpenNoteField() {
  const { t } = useTranslation("orders");
  const { order, note, isProcessing } = useOrderContext();
  const runAction = useAsyncAction();
  const updateOrder = useUpdateOrderMutation();
  const { onKeyDown: _, ...field } = useSavedOnLeave({
    name: `note-${order.id}`,
    saved: order.patient_note ?? "",
    column: order.patient_note,
    save: (text, patient_note) =>
      runAction(() => updateOrder({ ...order, patient_note }, { patient_note: text.trim() ? text : null }), {
        messages: { failed: t("notes.errorSaving") },
      }),
    ref: note,
  });

  const isRefused = field["aria-invalid"] && !field.errors;
  // Stored unasked, what was refused would take back the word about it, while the press that waited for it has ended.
  const saveAfterPause = useEffectEvent(() => void (isRefused || field.onBlur()));
  useEffect(() => {
    const timer = setTimeout(() => saveAfterPause(), 1500);
    return () => clearTimeout(timer);
  }, [field.value]);

  return (
    <TextAreaField
      {...field}
      rows={3}
      aria-label={t("notes.title")}
      placeholder={t("notes.placeholder")}
      readOnly={isProcessing}
    />
  );
}
