/*
 * Asks for the reasons why a client leaves and for a note, and passes both to the caller once they
 * are valid. react-hook-form holds the values; the checkboxes share one field whose value is the
 * list of ticked reasons. Saving is the caller's business, which reports back through isSaving.
 * The surrounding AskBeforeLeaving gets the same flag.
 */
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import { Button } from "@/kit/buttons/Button";
import { Checkbox } from "@/kit/fields/Checkbox";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldError } from "@/kit/fields/FieldError";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { requiredRule } from "@/kit/fields/validationRules";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { dropReasonLabels } from "../../../notes/dropReasonLabels";
import styles from "./statusForms.module.css";

/**
 * Taken from the table of labels, which also supplies the checkboxes: a reason added there appears
 * in the form and is allowed in the values without a change here.
 */
type DropReasonKey = keyof typeof dropReasonLabels;

export interface DropReasonValues {
  /**
   * Holds the keys and not the labels, so a label can be reworded without changing what is
   * submitted. It has at least one entry by the time onSubmit is called.
   */
  reasons: DropReasonKey[];
  note: string;
}

interface DropReasonFormProps {
  /**
   * Set by the caller while it saves; onSubmit returns nothing, so the form cannot tell by itself
   * when the saving ends.
   */
  isSaving: boolean;
  onSubmit: (values: DropReasonValues) => void;
}

/** Why a client leaves: reasons that can be counted, and a note that can be read. */
export function DropReasonForm({ isSaving, onSubmit }: DropReasonFormProps) {
  const { t } = useTranslation("adminClients");
  // With "onChange" the rules run at each change and not only on submitting: unticking the last
  // reason brings the error up at once, and ticking one takes it away.
  const form = useForm<DropReasonValues>({ mode: "onChange", defaultValues: { reasons: [], note: "" } });
  // react-hook-form tracks which parts of formState are read. Reading errors while rendering is
  // what makes this component render again when they change.
  const { errors } = form.formState;

  // The browser's own checks are off, so only the form's rules speak. The rule for the reasons
  // just returns false for an empty list and carries no text, so the message is drawn separately
  // below the checkboxes. The field's ref goes to the first checkbox, which gives the form one
  // element to focus when no reason is ticked. For the note, the error's message is replaced by
  // one that asks for a note.
  return (
    <AskBeforeLeaving isSaving={isSaving}>
      <FormProvider {...form}>
        <form noValidate className={styles.form} onSubmit={form.handleSubmit(onSubmit)}>
          <h3 className={styles.title}>{t("statusButton.dropReasonForm.title")}</h3>
          <p>{t("statusButton.dropReasonForm.description")}</p>
          <ControlledField name="reasons" rules={{ validate: (reasons: DropReasonKey[]) => reasons.length > 0 }}>
            {({ value, onChange, ref }) => (
              <div className={styles.reasons}>
                {(Object.keys(dropReasonLabels) as DropReasonKey[]).map((reason, index) => (
                  <Checkbox
                    key={reason}
                    ref={index === 0 ? ref : undefined}
                    label={dropReasonLabels[reason]}
                    checked={value.includes(reason)}
                    onChange={() => onChange(toggleItem(value, reason))}
                  />
                ))}
              </div>
            )}
          </ControlledField>
          {errors.reasons && <FieldError role="alert">{t("statusButton.dropReasonForm.error")}</FieldError>}
          <TextAreaField
            name="note"
            label={t("statusButton.dropReasonForm.specificDetails")}
            rules={requiredRule}
            register={form.register}
            errors={errors.note && { note: { message: t("statusButton.dropReasonForm.pleaseAddNote") } }}
            rows={1}
            className={styles.note}
          />
          <Button compact primary type="submit" loading={isSaving}>
            {t("statusButton.dropReasonForm.submit")}
          </Button>
        </form>
      </FormProvider>
    </AskBeforeLeaving>
  );
}
