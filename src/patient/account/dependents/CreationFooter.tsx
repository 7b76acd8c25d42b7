/*
 * Draws the previous, complete and cancel buttons under a form it doesn't own. The complete button
 * carries the form's id and no click handler, so validation and sending stay with the form that
 * has this id.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";

interface CreationFooterProps {
  formId: string;
  /**
   * While true, previous and cancel are disabled and the complete button is loading.
   */
  isCreating: boolean;
  onPrevious: () => void;
  onCancel: () => void;
}

/** The buttons of the step that creates the person. */
export function CreationFooter({ formId, isCreating, onPrevious, onCancel }: CreationFooterProps) {
  const { t } = useTranslation("family");
  return (
    <ProcessModalFooter>
      <FormFooterButtons
        previous={{ onClick: onPrevious, disabled: isCreating, children: t("newDependent.form.previous") }}
        next={{ form: formId, loading: isCreating, children: t("newDependent.form.complete") }}
        cancel={{ onClick: onCancel, disabled: isCreating, children: t("newDependent.form.cancel") }}
      />
    </ProcessModalFooter>
  );
}
