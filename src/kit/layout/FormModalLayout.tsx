import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "./ProcessModalLayout";

interface FormModalLayoutProps {
  id: string;
  title: string;
  /** The form that the main button and the Enter key submit. */
  formId?: string;
  /** What the main button does in a modal without a form element. */
  onSave?: () => void;
  saveLabel?: string;
  /** Nothing can be pressed meanwhile. */
  isSaving?: boolean;
  /** There is nothing to save yet. */
  isSaveDisabled?: boolean;
  loading?: boolean;
  onClose: () => void;
  children?: ReactNode;
}

/** A modal that is one form: it saves what was chosen and closes, or closes without. */
export function FormModalLayout({
  formId,
  onSave,
  saveLabel,
  isSaving,
  isSaveDisabled,
  onClose,
  ...modal
}: FormModalLayoutProps) {
  const { t } = useTranslation("common");
  return (
    <ProcessModalLayout
      {...modal}
      isSaving={isSaving}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{
            type: formId ? "submit" : "button",
            form: formId,
            onClick: onSave,
            loading: isSaving,
            disabled: isSaveDisabled,
            children: saveLabel ?? t("save"),
          }}
          cancel={{ onClick: onClose, disabled: isSaving, children: t("cancel") }}
        />
      }
    />
  );
}
