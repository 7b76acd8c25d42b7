import { type ComponentProps, type ReactNode, useId } from "react";
import { type FieldValues, FormProvider, type UseFormReturn } from "react-hook-form";
import { Button } from "@/kit/buttons/Button";
import { FormFields } from "@/kit/fields/FormFields";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { Modal } from "@/kit/modals/Modal";

interface FormModalProps<Values extends FieldValues>
  extends Partial<Pick<ComponentProps<typeof Modal>, "open" | "size">> {
  title: ReactNode;
  form: UseFormReturn<Values>;
  /** The form's `handleSubmit`, or what leads there. */
  onSubmit: ComponentProps<"form">["onSubmit"];
  onClose: () => void;
  cancelText: string;
  submitText: string;
  isSaving: boolean;
  /** There is nothing to send yet. */
  isSubmitDisabled?: boolean;
  children: ReactNode;
}

/** A window with a form of the staff's. A press beside it doesn't close it, and other ways out ask before they do. */
export function FormModal<Values extends FieldValues>({
  open = true,
  size = "tiny",
  title,
  form,
  onSubmit,
  onClose,
  cancelText,
  submitText,
  isSaving,
  isSubmitDisabled,
  children,
}: FormModalProps<Values>) {
  const formId = useId();
  return (
    <Modal
      open={open}
      size={size}
      title={title}
      onClose={onClose}
      closeOnDimmerClick={false}
      actions={
        <>
          <Button basic disabled={isSaving} onClick={onClose}>
            {cancelText}
          </Button>
          <Button primary type="submit" form={formId} loading={isSaving} disabled={isSubmitDisabled}>
            {submitText}
          </Button>
        </>
      }
    >
      <AskBeforeLeaving isSaving={isSaving}>
        <FormProvider {...form}>
          <form id={formId} noValidate autoComplete="off" onSubmit={onSubmit}>
            <FormFields>{children}</FormFields>
          </form>
        </FormProvider>
      </AskBeforeLeaving>
    </Modal>
  );
}
