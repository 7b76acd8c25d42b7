import { useQuery } from "@apollo/client/react";
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { Modal } from "@/kit/modals/Modal";
import type { config_invoice_adjustment_code_enum } from "@/schema/generated/inputTypes";
import { GetInvoiceAdjustmentCodesDocument } from "./InvoiceAdjustment.generated";
import { type AdjustmentReason, useAdjustmentReason } from "./useAdjustmentReason";

export interface InvoiceAdjustmentValue {
  /** Cents, below 0 for a reduction. */
  amount: number;
  reason: AdjustmentReason;
}

export interface InvoiceAdjustmentFormProps {
  /** What the fields begin with. */
  amount?: number;
  reasonCode?: config_invoice_adjustment_code_enum;
  /** Says what becomes of the values. The dialog stays open when it rejects. */
  onSubmit: (adjustment: InvoiceAdjustmentValue) => unknown;
  onClose: () => void;
}

export function InvoiceAdjustmentForm({ onSubmit, onClose, ...initial }: InvoiceAdjustmentFormProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const formId = useId();

  const save = (adjustment: InvoiceAdjustmentValue) =>
    runAction(async () => {
      await onSubmit(adjustment);
      onClose();
    });

  return (
    <Modal
      open
      size="tiny"
      title={t("invoice.invoiceAdjustment.adjustment")}
      onClose={onClose}
      closeOnDimmerClick={false}
      actions={
        <>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("invoice.invoiceAdjustment.form.cancel")}
          </Button>
          <Button primary type="submit" form={formId} loading={isRunning}>
            {t("invoice.invoiceAdjustment.form.confirm")}
          </Button>
        </>
      }
    >
      <AdjustmentFields id={formId} {...initial} onSubmit={save} />
    </Modal>
  );
}

interface AdjustmentFieldsProps extends Pick<InvoiceAdjustmentFormProps, "amount" | "reasonCode"> {
  id: string;
  onSubmit: (adjustment: InvoiceAdjustmentValue) => unknown;
}

function AdjustmentFields({ id, amount = 0, reasonCode, onSubmit }: AdjustmentFieldsProps) {
  const describeReason = useAdjustmentReason();
  const { data, error, refetch } = useQuery(GetInvoiceAdjustmentCodesDocument);
  const form = useForm<InvoiceAdjustmentValue>({
    defaultValues: { amount, reason: reasonCode && describeReason(reasonCode) },
  });
  const fieldProps = useFieldProps(form, "adminOrders:invoice.invoiceAdjustment.form.fields");

  if (!data) return error ? <RetryNotice onRetry={() => refetch()} /> : <Loader />;

  return (
    <FormProvider {...form}>
      <form id={id} noValidate onSubmit={form.handleSubmit(onSubmit)}>
        <FormFields>
          <CurrencyInput {...fieldProps("amount", requiredRule)} allowNegative />
          <FormSelectField
            {...fieldProps("reason", requiredRule)}
            options={data.config_invoice_adjustment_code.map(({ value }) =>
              describeReason(value as config_invoice_adjustment_code_enum),
            )}
          />
        </FormFields>
      </form>
    </FormProvider>
  );
}
