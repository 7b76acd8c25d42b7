import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { Section } from "@/kit/layout/Section";
import { useUpdateOrderMutation } from "../../delivery/useUpdateOrderMutation";
import { useOrderContext } from "./OrderContext";

/** The patient's words to the pharmacy. They are kept as soon as the patient pauses, or leaves the field. */
export function OrderNoteField() {
  const { t } = useTranslation("orders");
  const { order, orderState, isProcessing } = useOrderContext();
  const runAction = useAsyncAction();
  const updateOrder = useUpdateOrderMutation();
  const stored = order.patient_note ?? "";
  /** Only what is not stored yet, so that the field shows what others write. */
  const [draft, setDraft] = useState<string>();
  const isReadOnly = orderState.status !== "confirmation";

  const save = () => {
    if (draft === undefined) return;
    runAction(async () => {
      if (draft !== stored) await updateOrder(order.id, { patient_note: draft.trim() ? draft : null });
      setDraft((latest) => (latest === draft ? undefined : latest));
    });
  };

  const saveAfterPause = useEffectEvent(save);
  useEffect(() => {
    if (draft === undefined) return;
    const timer = setTimeout(() => saveAfterPause(), 1500);
    return () => clearTimeout(timer);
  }, [draft]);

  if (isReadOnly && !stored) return null;
  return (
    <Section title={t("notes.title")}>
      <TextAreaField
        name="note"
        rows={3}
        aria-label={t("notes.title")}
        placeholder={t("notes.placeholder")}
        value={draft ?? stored}
        readOnly={isReadOnly || isProcessing}
        onChange={(event) => setDraft(event.target.value)}
        onBlur={save}
      />
    </Section>
  );
}
