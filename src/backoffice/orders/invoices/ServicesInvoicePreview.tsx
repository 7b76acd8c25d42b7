/*
 * Lets staff tick the dispensed services of an order, adjust the sum and publish the result as its
 * invoice. The draft belongs to the parent: ticking, adjusting and replacing all go out through
 * `onChange` and come back as a new `draft`, from which `useServicesInvoice` works out what is
 * shown and published. An invoice on the order other than the draft's `former` blocks publishing
 * until staff accept that it is replaced.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { sumBy } from "@/core/utilities/arrayHelpers";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { InvoiceTabs } from "@/domain/invoice/InvoiceTabs";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { Modal } from "@/kit/modals/Modal";
import { Resting } from "@/kit/saving/Resting";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { useCloseWithOrder } from "../lifecycle/useCloseWithOrder";
import { changeSelection } from "./changeSelection";
import { InvoiceAdjustmentForm } from "./InvoiceAdjustmentForm";
import { isBelowNothing } from "./isBelowNothing";
import { isSameInvoice } from "./isSameInvoice";
import { OtherInvoiceNotice } from "./OtherInvoiceNotice";
import { useAdjustmentReason } from "./useAdjustmentReason";
import { type InvoiceDraft, useServicesInvoice } from "./useServicesInvoice";

interface ServicesInvoicePreviewProps {
  order: AdminOrder;
  draft: InvoiceDraft;
  onChange: (draft: InvoiceDraft) => void;
  onClose: () => void;
}

/** What was dispensed for an order, to be ticked, adjusted and published as its invoice. */
export function ServicesInvoicePreview({ order, draft, onChange, onClose }: ServicesInvoicePreviewProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  // Recomputed from the order and the draft on each render. Nothing of the selection is held in
  // this component, so a change that isn't sent through `onChange` would be lost.
  const next = useServicesInvoice(order, draft);
  const describeReason = useAdjustmentReason();
  // Opened by the adjustment button, and also by the publish button when the adjustment takes off
  // more than is billed.
  const [isAdjusting, setIsAdjusting] = useState(false);
  useCloseWithOrder(order, onClose);

  const { begun, editorState, details, adjustment } = next;
  // `confirmed` is just what the adjustment dialog has submitted into this draft. Without it, the
  // dialog's reason falls back to the first adjustment of `former`, so the reason on a replaced
  // invoice is offered again.
  const { former, adjustment: confirmed } = draft;
  const invoice = getOrderInvoice(order);
  // The check rests while publishing, since the invoice that turns up then can be the own one.
  // Accepting the other invoice stores it as `former`, which makes the two the same and lifts the
  // block.
  const hasOther = !isRunning && invoice !== undefined && !isSameInvoice(invoice, former);
  // The sum over all persons, before the adjustment: totals of 1250 and 1000 give 2250. The
  // publish button and the adjustment dialog both measure the adjustment against it.
  const billed = sumBy(details.patients, ({ total }) => total);

  const publish = async () => {
    // Closing waits for this call. If it throws, the preview stays open with the draft as it was.
    await next.publish();
    onClose();
  };

  const showContent = () => {
    // Until the services are known there is no table to tick. An error offers another try, and
    // anything else counts as still loading; publishing is disabled by the same flag.
    if (!next.isKnown) return next.error ? <RetryNotice onRetry={() => next.refetch()} /> : <Loader />;
    return (
      <InvoiceTabs
        compact
        invoice={details}
        language={toInvoiceLanguage(order.patient.preferred_language)}
        adjustment={adjustment && { amount: adjustment.amount, reason: describeReason(adjustment.adjustment_code) }}
        invoiceNumber={String(invoice?.id ?? "-")}
        invoiceCreatedAt={invoice ? parseServerDate(invoice.created_at) : new Date()}
        editorState={editorState}
        onUpdate={(action) =>
          onChange({ ...draft, choice: { begun, editorState: changeSelection(editorState, action) } })
        }
      />
    );
  };

  // While publishing runs, the close handler is taken away and the adjust and cancel buttons are
  // disabled, so the dialog can't go before the outcome is known. Ticking and replacing both store
  // `begun` beside `editorState`, because `followSelection` can tell what staff changed only by
  // comparing the two.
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
            // What should never have been billed can be taken back whole.
            disabled={hasOther || !next.isKnown || !(next.hasLines || invoice?.outdated)}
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
      <Resting isBusy={isRunning}>{showContent()}</Resting>
      {isAdjusting && (
        <InvoiceAdjustmentForm
          amount={adjustment?.amount}
          reasonCode={confirmed?.reason.value ?? former?.invoice_adjustments[0]?.adjustment_code}
          billed={billed}
          onSubmit={(value) => onChange({ ...draft, adjustment: value })}
          onClose={() => setIsAdjusting(false)}
        />
      )}
    </Modal>
  );
}
