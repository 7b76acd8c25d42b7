import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { isSameValue } from "@/kit/saving/recordChange";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { buildServicesInvoiceDetails } from "./buildServicesInvoiceDetails";
import { followSelection, isSameSelection } from "./changeSelection";
import { chooseAdjustment } from "./chooseAdjustment";
import { type DispensedService, isPrivate, preselectServices } from "./chooseServices";
import { createServicesInvoice } from "./createServicesInvoice";
import type { InvoiceAdjustmentValue } from "./InvoiceAdjustmentForm";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { useBillableServices } from "./useBillableServices";
import { usePublishInvoice } from "./usePublishInvoice";

/** What staff have decided about an invoice that isn't published yet. */
export interface InvoiceDraft {
  /** The invoice that they have seen, and whose place it takes. */
  former?: admin_invoice_fieldsFragment;
  /** Absent until they change what was selected for them, which is `begun`. */
  choice?: { begun: InvoiceEditorState; editorState: InvoiceEditorState };
  /** As they have confirmed it. */
  adjustment?: InvoiceAdjustmentValue;
}

/** What the invoice can hold, and begins with. */
interface Offer {
  services: readonly DispensedService[];
  begun: InvoiceEditorState;
}

const nothingYet: Offer = { services: [], begun: { selectedServices: new Set() } };

/** An order's next invoice as the draft has it: what it holds, and how it is published. */
export function useServicesInvoice(order: AdminOrder, { former, choice, adjustment: confirmed }: InvoiceDraft) {
  const { t } = useTranslation("orders", { lng: toInvoiceLanguage(order.patient.preferred_language) });
  const ownUid = useOwnUid();
  const publishInvoice = usePublishInvoice(order);
  const { services: billable, loading, error, refetch, readServicesNow } = useBillableServices(order);
  const [offer, setOffer] = useState<Offer>();

  const makeOffer = (services: Offer["services"]): Offer => ({
    services,
    begun: preselectServices(services, order, getOrderInvoice(order)),
  });
  // Never by what the page knew before, and once: nothing moves or selects itself while somebody looks at the list.
  if (!offer && billable && !loading && !error) setOffer(makeOffer(billable));
  const { services, begun } = offer ?? nothingYet;
  const editorState = choice ? followSelection(choice, begun) : begun;

  const hasLines = services.some(({ id }) => editorState.selectedServices.has(id));
  const adjustment = chooseAdjustment(confirmed, former, hasLines);

  const createContent = (of: Offer) =>
    createServicesInvoice(buildServicesInvoiceDetails(of.services, order, editorState), editorState, {
      ids: new Set(of.services.filter((service) => isPrivate(service, order)).map(({ id }) => id)),
      name: t("items.private"),
    });

  const publish = async () => {
    const invoice_adjustments = adjustment && { data: [{ ...adjustment, performed_by: ownUid }] };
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
  };

  return {
    details: buildServicesInvoiceDetails(services, order, editorState),
    editorState,
    begun,
    hasLines,
    adjustment,
    isKnown: offer !== undefined,
    error,
    refetch,
    publish,
  };
}
