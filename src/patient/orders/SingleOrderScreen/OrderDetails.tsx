/*
 * Lays out the page of one order: date and number on top, then status, delivery, missing
 * information, payment, content, note, invoice and cancelling, with the next step in the footer.
 * Most sections take no props and read the order context themselves, so they agree on one order
 * and one state. Several of them render nothing when the state gives them nothing to show, which
 * is why they stand here without conditions.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getDependentPatients } from "@/domain/clients/getDependentPatients";
import { lazyModal } from "@/kit/layout/lazyModal";
import { PageHeader } from "@/kit/layout/PageHeader";
import { useModal } from "@/kit/modals/useModal";
import { Resting } from "@/kit/saving/Resting";
import { PageTitle } from "@/kit/typography/PageTitle";
import { RecordNumber } from "@/kit/typography/RecordNumber";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { MissingInformationCard } from "../MissingInformationCard";
import { CancelOrderAction } from "./CancelOrderAction";
import { OrderInvoiceButton } from "./invoice/OrderInvoiceButton";
import { OrderAutomaticPaymentCard } from "./OrderAutomaticPaymentCard";
import { OrderContentSection } from "./OrderContentSection";
import { useOrderContext } from "./OrderContext";
import { OrderDeliverySection } from "./OrderDeliverySection";
import { OrderFooterActions } from "./OrderFooterActions";
import { OrderNoteField } from "./OrderNoteField";
import { OrderStatus } from "./OrderStatus";

const OrderAddInsuranceModal = lazyModal(
  async () => (await import("./insurance/OrderAddInsuranceModal")).OrderAddInsuranceModal,
);

export function OrderDetails() {
  const language = useLanguage();
  const { order, orderState, refetch, isProcessing, missingInformation } = useOrderContext();
  const { patient, planned_arrival_date } = order;
  // Only the first invoice gets a button; it is undefined until the order has one.
  const [invoice] = order.invoices;
  // The people without insurance come from the same missingInformation that the card below shows,
  // and refetch lets both change once insurance has been added.
  const [addInsurance] = useModal(OrderAddInsuranceModal, {
    uninsuredPeople: missingInformation.insuranceInformation?.patientsWithoutInsurance,
    refetch,
  });

  // Insurance can still matter up to and including "validation". In later states the card about
  // missing information is left out, even if something is still missing.
  const isInsuranceStillBilled = orderState.status === "confirmation" || orderState.status === "validation";

  // The footer stands outside Resting: its buttons show their own loading state while an action
  // runs, whereas everything above rests as a whole.
  return (
    <>
      <Resting isBusy={isProcessing}>
        <div>
          <PageHeader>
            {planned_arrival_date && <PageTitle>{formatDate(planned_arrival_date, language, "full")}</PageTitle>}
            <SectionTitle secondary>
              <RecordNumber>#{order.id}</RecordNumber>
            </SectionTitle>
          </PageHeader>
          <OrderStatus />
          <OrderDeliverySection />
          {isInsuranceStillBilled && (
            <MissingInformationCard
              hasDependents={getDependentPatients(patient).length > 0}
              missingInformation={missingInformation}
              onAddInsurance={() => addInsurance()}
            />
          )}
          <OrderAutomaticPaymentCard />
          <OrderContentSection />
          <OrderNoteField />
          {invoice && <OrderInvoiceButton invoice={invoice} />}
          <CancelOrderAction />
        </div>
      </Resting>
      <OrderFooterActions />
    </>
  );
}
