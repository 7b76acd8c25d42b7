import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { Notice } from "@/kit/feedback/Notice";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { FileDropField } from "@/kit/fields/FileDropField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { UpdateInvoiceDocument } from "./ManualInvoiceForm.generated";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { usePublishInvoice } from "./usePublishInvoice";

interface ManualInvoiceFormProps {
  order: AdminOrder;
  /** The one to change; without it the order gets a new one. */
  invoice?: admin_invoice_fieldsFragment;
  onClose: () => void;
}

interface ManualInvoiceValues {
  document: FileFieldValue;
  /** Cents, as the other one. */
  total_rx_amount: number;
  amount: number;
}

export function ManualInvoiceForm({ order, invoice, onClose }: ManualInvoiceFormProps) {
  const { t } = useTranslation(["adminOrders", "common"]);
  const { activeTenantStorage } = useTenantStorage();
  const { runAction, isRunning } = useRunningAction();
  const publishInvoice = usePublishInvoice(order);
  const [updateInvoice] = useMutation(UpdateInvoiceDocument);
  const form = useForm<ManualInvoiceValues>({
    defaultValues: {
      document: invoice?.document_url ? { url: invoice.document_url } : null,
      total_rx_amount: invoice?.total_rx_amount ?? 0,
      amount: invoice?.amount ?? 0,
    },
  });
  const fieldProps = useFieldProps(form, "adminOrders:invoice.form.fields");
  // A save would put the colleague's invoice away, which nobody has looked at here.
  const isOvertaken = !isRunning && getOrderInvoice(order)?.id !== invoice?.id;

  const save = async ({ document, ...amounts }: ManualInvoiceValues) => {
    const files = await uploadFiles(activeTenantStorage, "invoices", { document }, order.patient.uid);
    const content = { ...amounts, document_url: files.document };
    if (!invoice) {
      await publishInvoice({ ...content, type: "MANUAL", status: amounts.amount === 0 ? "PAID" : "PENDING" }, onClose);
    } else {
      const { data } = await updateInvoice({ variables: { invoiceId: invoice.id, invoice: content } });
      if (!data?.update_invoice?.returning.length) fail("The invoice wasn't changed");
    }
    onClose();
  };

  return (
    <FormModal
      title={invoice ? t("invoice.form.title") : t("invoice.add")}
      form={form}
      onSubmit={form.handleSubmit((values) =>
        runAction(() => save(values), { messages: { error: t("invoice.save.error") } }),
      )}
      onClose={onClose}
      cancelText={t("invoice.form.cancel")}
      submitText={invoice ? t("invoice.form.submit") : t("invoice.create")}
      isSaving={isRunning}
      isSubmitDisabled={isOvertaken}
    >
      {isOvertaken && <Notice type="warning">{t("common:changedMeanwhile")}</Notice>}
      <FileDropField
        {...fieldProps("document", requiredTruthyRule)}
        type="pdf"
        placeholder={t("invoice.form.fields.document.placeholder")}
        isProcessing={isRunning}
      />
      <CurrencyInput {...fieldProps("total_rx_amount", requiredRule)} />
      <CurrencyInput {...fieldProps("amount", requiredRule)} />
    </FormModal>
  );
}
