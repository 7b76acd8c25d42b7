/*
 * Puts the home page together: a greeting, at most one invitation, the orders that need attention,
 * the errands and the fax hint. The page query feeds the greeting and the banner, while the orders
 * are asked for here only to know when they have arrived; their section reads them through its own
 * hook. The layout stays in its loading state until both are settled.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName } from "@/core/utilities/formatName";
import { PageLayout } from "@/kit/layout/PageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import { PageTitle } from "@/kit/typography/PageTitle";
import { OrdersDocument } from "../../orders/Orders.generated";
import { SupportLinks } from "../../support/SupportLinks";
import { FaxHint } from "./FaxHint";
import { HomeActions } from "./HomeActions";
import styles from "./HomeScreen.module.css";
import { OngoingOrdersSection } from "./OngoingOrdersSection";
import { useHomeCtaBanner } from "./useHomeCtaBanner";
import { useHomePageQuery } from "./useHomePageQuery";

/** What waits for the patient, and the ways to everything else. */
export function HomeScreen() {
  const { t } = useTranslation("common");
  const uid = useOwnUid();
  const isDesktop = useIsDesktop();
  const { data, error } = useHomePageQuery(uid);
  // The shell has asked for them already, and keeps them current. Coming in late, they would push the page down under a finger.
  const { data: orders, loading: areOrdersLoading } = useQuery(OrdersDocument, {
    variables: { uid },
    fetchPolicy: "cache-first",
  });
  // Called before the data is there as well, since hooks must run on every render; it copes with
  // undefined.
  const banner = useHomeCtaBanner(data);
  const first_name = formatName({ first_name: data?.patient_by_pk?.first_name });
  usePageTitle(t("menu.links.home"));

  // An error counts only when there is nothing to show. Failed orders don't stop the page: their
  // loading ends, and it appears without them.
  if (!data && error) throw error;

  return (
    <PageLayout id="home" loading={!data || (!orders && areOrdersLoading)}>
      <PageTitle>{first_name ? t("home.greetingFirstName", { first_name }) : t("home.greeting")}</PageTitle>
      <p className={styles.question}>{t("home.howCanWeHelpToday")}</p>
      {banner && <div className={styles.banner}>{banner}</div>}
      <OngoingOrdersSection />
      <HomeActions />
      <FaxHint />
      {!isDesktop && <SupportLinks />}
    </PageLayout>
  );
}
