import { isBefore, subDays } from "date-fns";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { InvoiceTabs } from "@/domain/invoice/InvoiceTabs";
import type { InvoiceLine } from "@/domain/invoice/invoiceDetailsSchema";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { Modal } from "@/kit/modals/Modal";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { buildServicesInvoiceDetails } from "./buildServicesInvoiceDetails";
import { changeSelection } from "./changeSelection";
import { createServicesInvoice } from "./createServicesInvoice";
import type { InvoiceAdjustmentValue } from "./InvoiceAdjustmentForm";
import { InvoiceAdjustmentModal } from "./InvoiceAdjustmentModal";
import type { billed_service_fieldsFragment } from "./OrderInvoice.generated";
import { useBillableServices } from "./useBillableServices";
import { usePublishInvoice } from "./usePublishInvoice";

/** What staff have decided about an invoice that isn't published yet. */
export interface InvoiceDraft {
  /** Absent until they change what was selected for them. */
  editorState?: InvoiceEditorState;
  adjustment?: InvoiceAdjustmentValue;
}

interface ServicesInvoicePreviewProps {
  order: AdminOrder;
  draft: InvoiceDraft;
  onChange: (draft: InvoiceDraft) => void;
  onClose: () => void;
}

export function ServicesInvoicePreview({ order, draft, onChange, onClose }: ServicesInvoicePreviewProps) {
  const { t } = useTranslation("adminOrders");
  const ownUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const publishInvoice = usePublishInvoice(order);
  const { services, error, refetch } = useBillableServices(order);
  const [preselection, setPreselection] = useState<InvoiceEditorState>();
  // Once: what is dispensed while somebody looks at the list doesn't select itself.
  if (services && !preselection) setPreselection(selectLatest(services));

  const invoice = getOrderInvoice(order);
  const current = invoice?.invoice_adjustments[0];
  const { adjustment } = draft;
  const editorState = draft.editorState ?? preselection ?? { selectedServices: new Set() };
  const details = buildServicesInvoiceDetails(services ?? [], order, editorState);
  const isSelected = ({ service_id }: InvoiceLine) => editorState.selectedServices.has(service_id);

  const publish = async () => {
    const invoice_adjustments = adjustment && {
      data: [{ amount: adjustment.amount, adjustment_code: adjustment.reason.value, performed_by: ownUid }],
    };
    const content = createServicesInvoice(details, editorState);
    await withMinimumDelay(publishInvoice({ ...content, invoice_adjustments }), 1000);
    onChange({ editorState });
    onClose();
  };

  const showContent = () => {
    if (!services) return error ? <RetryNotice onRetry={() => refetch()} /> : <Loader />;
    if (details.patients.length === 0) return <p>{t("invoice.empty")}</p>;
    return (
      <InvoiceTabs
        compact
        invoice={details}
        language={details.language ?? toInvoiceLanguage(order.patient.preferred_language)}
        adjustment={adjustment}
        invoiceNumber={String(invoice?.id ?? "-")}
        invoiceCreatedAt={invoice ? parseServerDate(invoice.created_at) : new Date()}
        editorState={editorState}
        onUpdate={(action) => onChange({ adjustment, editorState: changeSelection(editorState, action) })}
      />
    );
  };

  return (
    <Modal
      open
      size="fullscreen"
      title={t("invoice.titlePublish")}
      onClose={isRunning ? undefined : onClose}
      closeOnDimmerClick={false}
      actions={
        <>
          <InvoiceAdjustmentModal
            disabled={isRunning}
            amount={(adjustment ?? current)?.amount}
            reasonCode={adjustment?.reason.value ?? current?.adjustment_code}
            onSubmit={(value) => onChange({ ...draft, adjustment: value })}
          />
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("invoice.cancel")}
          </Button>
          <Button
            primary
            loading={isRunning}
            disabled={!details.patients.some(({ line_items }) => line_items.some(isSelected))}
            onClick={() => runAction(publish, { messages: { error: t("invoice.save.error") } })}
          >
            {t("invoice.publish")}
          </Button>
        </>
      }
    >
      {showContent()}
    </Modal>
  );
}

/** What was dispensed within the last day. */
function selectLatest(services: readonly billed_service_fieldsFragment[]): InvoiceEditorState {
  const yesterday = subDays(new Date(), 1);
  const latest = services.filter(
    ({ service_date }) => service_date && !isBefore(parseServerDate(service_date), yesterday),
  );
  return { selectedServices: new Set(latest.map(({ id }) => id)) };
}
