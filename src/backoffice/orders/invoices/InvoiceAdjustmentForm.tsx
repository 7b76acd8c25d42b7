/*
 * Asks for the amount and the reason of an adjustment and hands both to the caller. The reasons
 * come from a query, and until they are there the form has no fields and can't be submitted. A
 * valid form goes through runAction to onSubmit, and the dialog closes after that has resolved.
 */
import { useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Loader } from "@/kit/feedback/Loader";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import type { config_invoice_adjustment_code_enum } from "@/schema/generated/inputTypes";
import { GetInvoiceAdjustmentCodesDocument } from "./InvoiceAdjustment.generated";
import { isBelowNothing } from "./isBelowNothing";
import { type AdjustmentReason, useAdjustmentReason } from "./useAdjustmentReason";

export interface InvoiceAdjustmentValue {
  /** Cents, below 0 for a reduction. */
  amount: number;
  /**
   * The whole option with its label; the code to store is its value.
   */
  reason: AdjustmentReason;
}

interface InvoiceAdjustmentFormProps {
  /** What the fields begin with. */
  amount?: number;
  reasonCode?: config_invoice_adjustment_code_enum;
  /** Cents to pay before the adjustment, which can't take off more. */
  billed: number;
  /** Says what becomes of the values. The dialog stays open when it rejects. */
  onSubmit: (adjustment: InvoiceAdjustmentValue) => unknown;
  onClose: () => void;
}

/**
 * Without an adjustment to begin with, the amount is 0 and the reason empty.
 */
export function InvoiceAdjustmentForm({
  amount = 0,
  reasonCode,
  billed,
  onSubmit,
  onClose,
}: InvoiceAdjustmentFormProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const describeReason = useAdjustmentReason();
  const { data, error, refetch } = useQuery(GetInvoiceAdjustmentCodesDocument);
  // Gives true or the name of the broken rule: -5000 on a bill of 3000 is "maximum", the same name
  // that the error shown at the start has.
  const checkAmount = (cents: number) => !isBelowNothing(cents, billed) || "maximum";
  // What was fine for a larger bill says at once that it isn't any more.
  const [errors] = useState(() => (isBelowNothing(amount, billed) ? { amount: { type: "maximum" } } : undefined));
  // The errors sit in state because the form reacts to each new object there; one made on every
  // render would be set over and over.
  const form = useForm<InvoiceAdjustmentValue>({
    defaultValues: { amount, reason: reasonCode && describeReason(reasonCode) },
    errors,
  });
  const fieldProps = useFieldProps(form, "adminOrders:invoice.invoiceAdjustment.form.fields");

  // handleSubmit gets here with valid values only.
  const save = form.handleSubmit((adjustment) =>
    runAction(async () => {
      // Has to be awaited before closing: a rejection skips onClose, and what was typed stays.
      await onSubmit(adjustment);
      onClose();
    }),
  );

  // Reasons that are already loaded win over a later error, so a retry is offered just when there
  // are none.
  return (
    <FormModal
      title={t("invoice.invoiceAdjustment.adjustment")}
      form={form}
      onSubmit={save}
      onClose={onClose}
      cancelText={t("invoice.invoiceAdjustment.form.cancel")}
      submitText={t("invoice.invoiceAdjustment.form.confirm")}
      isSaving={isRunning}
      isSubmitDisabled={!data}
    >
      {!data && (error ? <RetryNotice onRetry={() => refetch()} /> : <Loader />)}
      {data && (
        <>
          <CurrencyInput {...fieldProps("amount", { validate: checkAmount })} allowNegative />
          <FormSelectField
            {...fieldProps("reason", requiredRule)}
            options={data.config_invoice_adjustment_code.map(({ value }) =>
              describeReason(value as config_invoice_adjustment_code_enum),
            )}
          />
        </>
      )}
    </FormModal>
  );
}
