/*
 * Gathers the links of the account in four sections: people, delivery and payment, settings, and
 * security. One query brings the patient together with the dependents of their first owned group,
 * and both become rows that lead to the `profile` route with their own uid. The other links have
 * fixed routes and need nothing from the query. `PageLayout` is told to wait until the first data
 * is there, and `useRefetchOnEntry` is given the means to renew it.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName } from "@/core/utilities/formatName";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import {
  BellIcon,
  CardIcon,
  DocumentIcon,
  GlobeIcon,
  LockIcon,
  LogoutIcon,
  PersonIcon,
  PinIcon,
  PlusIcon,
  ShieldIcon,
  TrashIcon,
} from "@/kit/icons/pictures";
import { PageLayout } from "@/kit/layout/PageLayout";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { ListItemAction } from "@/kit/lists/specialListItems";
import { useProgramEnrollments } from "../../profile/ProgramEnrollmentsProvider";
import { useAddDependent } from "../dependents/useAddDependent";
import { isFileClosed } from "../personalFile/isFileClosed";
import { AccountDocument } from "./AccountScreen.generated";

/** The way to everything that is kept about the patient and their family. */
export function AccountScreen() {
  const { t } = useTranslation("account");
  const uid = useOwnUid();
  // The flag changes the heading of the first section and nothing else here: business clients are
  // listed from the same dependents as a family.
  const { isB2b } = useProgramEnrollments();
  const { label, addDependent } = useAddDependent();
  // With this option off, a refetch in flight causes no render of its own; the rows change once
  // its result is in.
  const { data, error, refetch } = useQuery(AccountDocument, {
    variables: { uid },
    notifyOnNetworkStatusChange: false,
  });
  const patient = data?.patient_by_pk;
  // Undefined while the data is loading and when no patient is found. The first row then has just
  // its second line, and still works as a link, because it takes `uid` from the session and not
  // from the query.
  const name = patient && formatName(patient);
  // The empty list covers three cases at once: no data yet, no patient, and a patient who owns no
  // group. With `owned_patient_groups` as `[]`, for example, `[0]` is undefined and the fallback
  // applies. Of several groups, only the first is shown. A dependent whose `patient` is null gets
  // no row, and what is left of the entry besides `id` and `patient` decides whether its file
  // counts as closed.
  const relatives = patient?.owned_patient_groups[0]?.patient_group_dependents ?? [];
  usePageTitle(t("title"));
  useRefetchOnEntry(refetch);

  // A failed refetch does not throw while earlier data is there, so the page keeps its rows.
  if (!data && error) throw error;

  // Loading is judged by the missing data and not by the query's own flag, so a refetch does not
  // bring the loading state back. The rows are evaluated even before the data arrives, which is
  // why the values above must cope with its absence.
  return (
    <PageLayout id="account" title={t("title")} loading={!data}>
      <Section title={t(isB2b ? "sections.youAndYourBusinessClients" : "sections.youAndYourFamily")}>
        <ListContainer>
          <ListItem type="localized-link" to="profile" params={{ uid }} icon={<PersonIcon />}>
            {/* Who has just signed up has no name yet: what the row is then takes its line. */}
            {name && <span>{name}</span>}
            <span>{t("menu.yourProfile")}</span>
          </ListItem>
          {relatives.map(
            ({ id, patient: relative, ...dependency }) =>
              relative && (
                <ListItem
                  key={id}
                  type="localized-link"
                  to="profile"
                  params={{ uid: relative.uid }}
                  icon={<PersonIcon />}
                >
                  <span>{formatName(relative)}</span>
                  {isFileClosed(dependency) && <span>{t("family:dependentList.pendingConsent")}</span>}
                </ListItem>
              ),
          )}
          <ListItemAction icon={<PlusIcon />} onClick={addDependent}>
            {label}
          </ListItemAction>
        </ListContainer>
      </Section>
      <Section title={t("sections.deliveryAndPayment")}>
        <ListContainer>
          <ListItem type="localized-link" to="delivery-addresses" icon={<PinIcon />}>
            <span>{t("menu.deliveryAddresses")}</span>
          </ListItem>
          <ListItem type="localized-link" to="payment-methods" icon={<CardIcon />}>
            <span>{t("menu.paymentMethods")}</span>
          </ListItem>
          <ListItem type="localized-link" to="insurances" icon={<ShieldIcon />}>
            <span>{t("menu.drugInsurance")}</span>
          </ListItem>
          <ListItem type="localized-link" to="taxes" icon={<DocumentIcon />}>
            <span>{t("menu.taxes")}</span>
          </ListItem>
        </ListContainer>
      </Section>
      <Section title={t("sections.accountSettings")}>
        <ListContainer>
          <ListItem type="localized-link" to="communication-preferences" icon={<BellIcon />}>
            <span>{t("menu.communicationPreferences")}</span>
          </ListItem>
          <ListItem type="localized-link" to="app-language" icon={<GlobeIcon />}>
            <span>{t("menu.language")}</span>
          </ListItem>
        </ListContainer>
      </Section>
      <Section title={t("sections.securityAndPrivacy")}>
        <ListContainer>
          <ListItem type="localized-link" to="password" icon={<LockIcon />}>
            <span>{t("menu.password")}</span>
          </ListItem>
          <ListItem type="localized-link" to="delete-account" icon={<TrashIcon />}>
            <span>{t("menu.deleteAccount")}</span>
          </ListItem>
          <ListItem type="localized-link" to="logout" icon={<LogoutIcon />}>
            <span>{t("common:menu.links.logout")}</span>
          </ListItem>
        </ListContainer>
      </Section>
    </PageLayout>
  );
}
