/*
 * Takes an invoice PDF that was made elsewhere, with its two amounts, and either adds it to an
 * order or changes the invoice passed in. Both paths upload the file first and close the dialog
 * after the write; a change then goes through the record form, a new invoice through
 * `publishInvoice`. The `order` prop can change while the dialog is open, so each render compares
 * its current invoice with the one being changed or replaced. If they differ, submitting is
 * blocked and the other invoice is shown; a new invoice may then take its place, while a change
 * can't.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { type FileFieldValue, isDroppedFile } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { Notice } from "@/kit/feedback/Notice";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { FileDropField } from "@/kit/fields/FileDropField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import { useRecordForm } from "@/kit/saving/useRecordForm";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { isOrderClosed } from "../lifecycle/orderPredicates";
import { isBelowNothing } from "./isBelowNothing";
import { isSameInvoice } from "./isSameInvoice";
import { InvoiceNowDocument, UpdateInvoiceDocument } from "./ManualInvoiceForm.generated";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { OtherInvoiceNotice } from "./OtherInvoiceNotice";
import { usePublishInvoice } from "./usePublishInvoice";

interface ManualInvoiceFormProps {
  order: AdminOrder;
  /** The one to change; without it the order gets a new one. */
  invoice?: admin_invoice_fieldsFragment;
  onClose: () => void;
}

type ManualInvoice = Pick<admin_invoice_fieldsFragment, "document_url" | "total_rx_amount" | "amount">;

interface ManualInvoiceValues {
  document: FileFieldValue;
  /** Cents, as the other one. */
  total_rx_amount: number;
  amount: number;
}

/**
 * Kept outside the component, so that each render hands the record form the same object when there
 * is no invoice to change.
 */
const newInvoice: ManualInvoice = { document_url: null, total_rx_amount: 0, amount: 0 };

export function ManualInvoiceForm({ order, invoice, onClose }: ManualInvoiceFormProps) {
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();
  const { activeTenantStorage } = useTenantStorage();
  const { runAction, isRunning } = useRunningAction();
  const publishInvoice = usePublishInvoice(order);
  // State without a setter keeps the answer of the first render. The warning below thus appears
  // just for an order that was closed while the form stood open, not for one that was closed
  // already.
  const [wasClosed] = useState(isOrderClosed(order.details));
  // Whose place a new invoice takes, once somebody has looked at it.
  const [former, setFormer] = useState<admin_invoice_fieldsFragment>();

  const current = getOrderInvoice(order);
  // A change compares by id, so new amounts on the same invoice don't make it another one. A new
  // invoice compares with `former`, which is undefined until staff press replace; if yet another
  // invoice turns up after that, the comparison runs against the one they saw.
  const isOther = invoice ? current?.id !== invoice.id : !isSameInvoice(current, former);
  // Not judged during the own save, since the invoice that appears then can be the one just
  // published. An order whose invoice has gone shows no notice either, as there is nothing to
  // display.
  const hasOther = !isRunning && current !== undefined && isOther;
  const { form, saveForm } = useRecordForm({
    record: invoice ?? newInvoice,
    update: UpdateInvoiceDocument,
    now: InvoiceNowDocument,
    read: (answer): ManualInvoice | undefined => answer.invoice[0],
    live: invoice && !isOther ? current : undefined,
    toValues: ({ document_url, total_rx_amount, amount }): ManualInvoiceValues => ({
      document: document_url ? { url: document_url } : null,
      total_rx_amount,
      amount,
    }),
    toColumns: ({ document, ...amounts }) => ({
      ...amounts,
      document_url: isDroppedFile(document) ? document.preview : document?.url,
    }),
    describe: { total_rx_amount: formatMoney, amount: formatMoney, document: () => "PDF" },
  });
  const fieldProps = useFieldProps(form, "adminOrders:invoice.form.fields");
  // Zero for a new invoice, and when another invoice has taken the place of the edited one, whose
  // adjustment must not limit this amount.
  const adjustment = invoice && !isOther ? (current?.invoice_adjustments[0]?.amount ?? 0) : 0;
  // Validation wants `true` for a good amount; otherwise the string "minimum" names the rule that
  // failed.
  const checkAmount = (cents: number) => !isBelowNothing(adjustment, cents) || "minimum";

  const save = async ({ document, ...amounts }: ManualInvoiceValues) => {
    // The upload comes before either write, because both store the address that it returns. If it
    // throws, no invoice is written.
    const files = await uploadFiles(activeTenantStorage, "invoices", { document }, order.patient.uid);
    if (invoice) {
      // `saveForm` gets no values and works from the form, so the uploaded address has to be put
      // there first. Otherwise `toColumns` would still find the dropped file and give its preview
      // as `document_url`.
      form.setValue("document", { url: files.document });
      await saveForm();
    } else {
      // There is nothing to pay at 0 cents, so such an invoice starts as paid; from 1 cent on it
      // is pending. `total_rx_amount` has no say in this.
      const status = amounts.amount === 0 ? "PAID" : "PENDING";
      await publishInvoice({ ...amounts, document_url: files.document, type: "MANUAL", status }, former);
    }
    // Reached just when the writes succeeded: an error leaves `save` earlier, and the form stays
    // open with what was entered.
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
      isSubmitDisabled={hasOther}
    >
      {!wasClosed && isOrderClosed(order.details) && <Notice type="warning">{t("invoice.orderCancelled")}</Notice>}
      {hasOther && <OtherInvoiceNotice invoice={current} onReplace={invoice ? undefined : () => setFormer(current)} />}
      <FileDropField
        {...fieldProps("document", requiredTruthyRule)}
        type="pdf"
        placeholder={t("invoice.form.fields.document.placeholder")}
        isProcessing={isRunning}
      />
      <CurrencyInput {...fieldProps("total_rx_amount", requiredRule)} />
      <CurrencyInput {...fieldProps("amount", { validate: checkAmount })} />
    </FormModal>
  );
}
