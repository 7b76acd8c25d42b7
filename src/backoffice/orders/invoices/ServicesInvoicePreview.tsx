import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { sumBy } from "@/core/utilities/arrayHelpers";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { InvoiceTabs } from "@/domain/invoice/InvoiceTabs";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { isSameValue } from "@/kit/data/recordChange";
import { Loader } from "@/kit/feedback/Loader";
import { Modal } from "@/kit/modals/Modal";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { useCloseWithOrder } from "../lifecycle/useCloseWithOrder";
import { buildServicesInvoiceDetails } from "./buildServicesInvoiceDetails";
import { changeSelection, followSelection, isSameSelection } from "./changeSelection";
import { type DispensedService, isPrivate, preselectServices } from "./chooseServices";
import { createServicesInvoice } from "./createServicesInvoice";
import { InvoiceAdjustmentForm, type InvoiceAdjustmentValue } from "./InvoiceAdjustmentForm";
import { isBelowNothing } from "./isBelowNothing";
import { isSameInvoice } from "./isSameInvoice";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { OtherInvoiceNotice } from "./OtherInvoiceNotice";
import { useBillableServices } from "./useBillableServices";
import { usePublishInvoice } from "./usePublishInvoice";

/** What staff have decided about an invoice that isn't published yet. */
export interface InvoiceDraft {
  /** The invoice that they have seen, and whose place it takes. */
  former?: admin_invoice_fieldsFragment;
  /** Absent until they change what was selected for them, which is `begun`. */
  choice?: { begun: InvoiceEditorState; editorState: InvoiceEditorState };
  adjustment?: InvoiceAdjustmentValue;
}

/** What the invoice can hold, and begins with. */
interface Offer {
  services: DispensedService[];
  begun: InvoiceEditorState;
}

interface ServicesInvoicePreviewProps {
  order: AdminOrder;
  draft: InvoiceDraft;
  onChange: (draft: InvoiceDraft) => void;
  onClose: () => void;
}

export function ServicesInvoicePreview({ order, draft, onChange, onClose }: ServicesInvoicePreviewProps) {
  const { t } = useTranslation("adminOrders");
  const language = toInvoiceLanguage(order.patient.preferred_language);
  const { t: tInvoice } = useTranslation("orders", { lng: language });
  const ownUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const publishInvoice = usePublishInvoice(order);
  const { services: billable, loading, error, refetch, readServicesNow } = useBillableServices(order);
  const [offer, setOffer] = useState<Offer>();
  const [isAdjusting, setIsAdjusting] = useState(false);
  const { former, adjustment } = draft;
  useCloseWithOrder(order, onClose);

  const invoice = getOrderInvoice(order);
  const makeOffer = (services: Offer["services"]) => ({ services, begun: preselectServices(services, order, invoice) });
  // Never by what the page knew before, and once: nothing moves or selects itself while somebody looks at the list.
  if (!offer && billable && !loading && !error) setOffer(makeOffer(billable));
  const { services, begun } = offer ?? { services: [], begun: { selectedServices: new Set<string>() } };
  const hasOther = !isRunning && invoice !== undefined && !isSameInvoice(invoice, former);
  const current = former?.invoice_adjustments[0];
  const editorState = draft.choice ? followSelection(draft.choice, begun) : begun;
  const details = buildServicesInvoiceDetails(services, order, editorState);
  // What should never have been billed can be taken back whole.
  const hasLines = services.some(({ id }) => editorState.selectedServices.has(id));
  const billed = sumBy(details.patients, ({ total }) => total);

  const publish = async () => {
    const invoice_adjustments = adjustment && {
      data: [{ amount: adjustment.amount, adjustment_code: adjustment.reason.value, performed_by: ownUid }],
    };
    const createContent = (of: Offer) =>
      createServicesInvoice(buildServicesInvoiceDetails(of.services, order, editorState), editorState, {
        ids: new Set(of.services.filter((service) => isPrivate(service, order)).map(({ id }) => id)),
        name: tInvoice("items.private"),
      });
    const content = createContent({ services, begun });
    // Since the preview was opened a price may have changed, another order may have been billed for the same fill, or this
    // one may have got another: nobody asks again for what is left off.
    const checkContent = async () => {
      const now = makeOffer(await readServicesNow());
      if (isSameSelection(now.begun, begun) && isSameValue(createContent(now), content)) return;
      setOffer(now);
      throw new ChangedMeanwhile();
    };
    await checkContent();
    const publishing = publishInvoice({ ...content, invoice_adjustments }, former).catch(async (error) => {
      if (!(error instanceof ChangedMeanwhile)) await checkContent();
      throw error;
    });
    await withMinimumDelay(publishing, 1000);
    onClose();
  };

  const showContent = () => {
    if (!offer) return error ? <RetryNotice onRetry={() => refetch()} /> : <Loader />;
    if (details.patients.length === 0) return <p>{t("invoice.empty")}</p>;
    return (
      <InvoiceTabs
        compact
        invoice={details}
        language={language}
        adjustment={adjustment}
        invoiceNumber={String(invoice?.id ?? "-")}
        invoiceCreatedAt={invoice ? parseServerDate(invoice.created_at) : new Date()}
        editorState={editorState}
        onUpdate={(action) =>
          onChange({ ...draft, choice: { begun, editorState: changeSelection(editorState, action) } })
        }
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
          <Button basic disabled={isRunning} onClick={() => setIsAdjusting(true)}>
            {t("invoice.invoiceAdjustment.adjustment")}
          </Button>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("invoice.cancel")}
          </Button>
          <Button
            primary
            loading={isRunning}
            disabled={hasOther || !offer || !(hasLines || invoice?.outdated)}
            onClick={() => {
              // The dialog says what is wrong with its amount.
              if (adjustment && isBelowNothing(adjustment.amount, billed)) setIsAdjusting(true);
              else runAction(publish, { messages: { error: t("invoice.save.error") } });
            }}
          >
            {t("invoice.publish")}
          </Button>
        </>
      }
    >
      {hasOther && (
        <OtherInvoiceNotice
          invoice={invoice}
          onReplace={() => onChange({ ...draft, choice: { begun, editorState }, former: invoice })}
        />
      )}
      {showContent()}
      {isAdjusting && (
        <InvoiceAdjustmentForm
          amount={(adjustment ?? current)?.amount}
          reasonCode={adjustment?.reason.value ?? current?.adjustment_code}
          billed={billed}
          onSubmit={(value) => onChange({ ...draft, adjustment: value })}
          onClose={() => setIsAdjusting(false)}
        />
      )}
    </Modal>
  );
}
