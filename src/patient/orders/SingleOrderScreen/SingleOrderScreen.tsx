/*
 * Takes the order id from the route, keeps that order's record live, and shows the order, a
 * loading layout or a redirect to the list. The provider gets the record together with refetch, so
 * that all parts below work on the same order.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { useIsPageInFront } from "@/kit/layout/useIsPageInFront";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MissingRecordRedirect } from "@/kit/notFound/MissingRecordRedirect";
import { PageFooterSlot } from "@/kit/page/pageFooter";
import { readOrderId } from "../readOrderId";
import { OrderDetails } from "./OrderDetails";
import { orderFooterSlotId } from "./OrderFooterActions";
import { OrderProvider } from "./OrderProvider";
import { SingleOrderDocument } from "./SingleOrder.generated";

/** One order: what it waits for, and all that its patient can still change. */
export function SingleOrderScreen() {
  const { t } = useTranslation("orders");
  const { id: parameter = "" } = useParams();
  const id = readOrderId(parameter);
  const isInFront = useIsPageInFront();
  // Without a readable id the query is skipped, so the 0 only satisfies the type and is never
  // asked for.
  const { data, previousData, error, refetch } = useLiveQuery(SingleOrderDocument, {
    variables: { id: id ?? 0 },
    skip: id === undefined,
  });
  // What a list has learned of the order may leave gaps here until this page's own answer comes.
  const order = (data ?? previousData)?.order_by_pk;
  usePageTitle(t("orderDetails.title"));

  // An error counts only while there is no order to show; a later failure leaves the last known
  // one on the page.
  if (!order && error) throw error;
  // Missing data means still loading, not a missing order. The page must also be in front, or one
  // lying behind another would navigate away.
  if (isInFront && (id === undefined || (data && !order))) {
    return <MissingRecordRedirect to="orders" message={t("notFound", { id: parameter })} />;
  }

  return (
    <ChildPageLayout
      id={`single-order-${parameter}`}
      title={t("yourOrder")}
      backRoute="orders"
      loading={!order}
      footer={<PageFooterSlot id={orderFooterSlotId} />}
    >
      {order && (
        <OrderProvider order={order} refetch={refetch}>
          <OrderDetails />
        </OrderProvider>
      )}
    </ChildPageLayout>
  );
}
