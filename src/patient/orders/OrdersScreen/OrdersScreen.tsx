/*
 * Shows a patient's orders in sections by timeframe, with a link to the automatic renewals above
 * them if one is due. The query result is filtered by `isOrderListed` before anything else, so the
 * empty state and the sections judge by the same list. Loading lasts until both the orders and the
 * next renewal are known.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Button } from "@/kit/buttons/Button";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { PageLayout } from "@/kit/layout/PageLayout";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedIonLink } from "@/kit/links/LocalizedIonLink";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { groupOrdersByTimeframe } from "../groupOrdersByTimeframe";
import { isOrderListed } from "../isOrderListed";
import { OrderListItem } from "../OrderListItem";
import { OrdersDocument, type order_fieldsFragment } from "../Orders.generated";
import { useNextAutomaticRenewal } from "../useNextAutomaticRenewal";

/** All orders of the patient, those that are under way first. */
export function OrdersScreen() {
  const { t } = useTranslation("orders");
  const uid = useOwnUid();
  // The shell keeps them current.
  const { data, error } = useQuery(OrdersDocument, { variables: { uid }, fetchPolicy: "cache-first" });
  // There are three outcomes: nothing yet, "not-applicable", or an object with a date. Just the
  // first counts as loading, so a patient without renewals does not wait forever.
  const nextRenewal = useNextAutomaticRenewal();
  const orders = (data?.patient_by_pk?.orders ?? []).filter(isOrderListed);
  usePageTitle(t("title"));

  // An error is thrown if there is nothing to show. Orders that were read before stay on the
  // screen even when a later request fails.
  if (!data && error) throw error;

  // Before the data arrives `orders` is empty too, and the children come out as `NoOrders`. It is
  // `loading` that tells the layout this is not the real empty state.
  return (
    <PageLayout id="orders" title={t("list.title")} loading={!data || !nextRenewal}>
      {orders.length === 0 ? (
        <NoOrders />
      ) : (
        <>
          {nextRenewal && nextRenewal !== "not-applicable" && <RenewalsLink date={nextRenewal.date} />}
          <OrderSections orders={orders} />
        </>
      )}
    </PageLayout>
  );
}

/**
 * The target is relative, and from the list it leads to /orders/automatic-renewals.
 */
function RenewalsLink({ date }: { date: string }) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  return (
    <Section>
      <ListContainer>
        <ListItem type="localized-link" to="automatic-renewals">
          <span>{t("renewals.automaticRenewals")}</span>
          <span>{t("renewals.nextRenewalOn", { date: formatDate(date, language, "full") })}</span>
        </ListItem>
      </ListContainer>
    </Section>
  );
}

/** What comes next stands first; of what is over, the latest. */
function OrderSections({ orders }: { orders: readonly order_fieldsFragment[] }) {
  const { t } = useTranslation("orders");
  const { ongoing, planned, past, cancelled } = groupOrdersByTimeframe(orders);
  // `toReversed` returns copies and leaves the grouped arrays as they are. A past group of 4001,
  // 4005 is shown as 4005, 4001.
  const sections = { ongoing, planned, past: past.toReversed(), cancelled: cancelled.toReversed() };

  // This tuple fixes the order of the sections on the page. `as const` keeps the names literal, so
  // they can index `sections` and complete the translation keys. An empty group yields false,
  // which React renders as nothing, title included.
  return (["ongoing", "planned", "past", "cancelled"] as const).map(
    (timeframe) =>
      sections[timeframe].length > 0 && (
        <Section key={timeframe} title={t(`list.sections.${timeframe}`)}>
          <ListContainer>
            {sections[timeframe].map((order) => (
              <OrderListItem key={order.id} order={order} showStatusLabel={timeframe === "ongoing"} />
            ))}
          </ListContainer>
        </Section>
      ),
  );
}

/**
 * Also appears when the patient does have orders but the filter drops them all.
 */
function NoOrders() {
  const { t } = useTranslation("orders");
  return (
    <IllustratedEmptyState title={t("list.looksEmpty")} text={t("list.ordersWillAppearHere")}>
      <Button as={LocalizedIonLink} to="medication" primary>
        {t("list.orderMedication")}
      </Button>
    </IllustratedEmptyState>
  );
}
