/*
 * Shows what is open, or an empty state, and a way to the history if there is any. The answer to
 * the query goes through `sortConsultations`, whose flags choose what is drawn and whose lists go
 * on to `OpenConsultations`. With "cache-first", data already in the cache can be drawn without
 * waiting for the network.
 */
import { useTranslation } from "react-i18next";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { ClockIcon } from "@/kit/icons/pictures";
import { PageLayout } from "@/kit/layout/PageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { OutlinedLinkButton } from "@/kit/links/OutlinedLinkButton";
import { useConsultationsQuery } from "../useConsultationsQuery";
import { NoConsultations } from "./NoConsultations";
import { OpenConsultations } from "./OpenConsultations";
import { sortConsultations } from "./sortConsultations";

/** The consultations and follow-ups that the patient hasn't put away. */
export function ConsultationsScreen() {
  const { t } = useTranslation("consultations");
  const { data, error, refetch } = useConsultationsQuery("cache-first");
  // Undefined until there is data. The layout then receives the empty state as its content, and
  // `loading` is what tells it that the emptiness isn't real.
  const consultations = data && sortConsultations(data.account_by_pk);
  usePageTitle(t("titles.yourConsultations"));
  useRefetchOnEntry(refetch);

  if (!data && error) throw error;

  return (
    <PageLayout id="followUps" title={t("titles.yourConsultations")} loading={!data}>
      {consultations?.isAnyOpen ? <OpenConsultations {...consultations} /> : <NoConsultations />}
      {consultations?.hasHistory && (
        <OutlinedLinkButton to="consultations-history" title={t("history")} prefixIcon={<ClockIcon />} />
      )}
    </PageLayout>
  );
}
