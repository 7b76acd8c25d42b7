/*
 * Lays out the whole file of a loaded client: heading and actions on top, then the profile beside
 * the account notes, then the tabs, with the sidebar next to them. The same record is handed down
 * to each part, and a business gets its own tag and profile card. The sidebar and the notes panel
 * each have an error boundary, so a failure while one of them renders doesn't take the page along.
 */
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { formatPatientId, formatPatientIdAndName } from "@/domain/displayIds";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Tag } from "@/kit/feedback/Tag";
import { BuildingIcon } from "@/kit/icons/pictures";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { AccountNotesPanel } from "../../notes/AccountNotesPanel";
import { type ClientRecord, isBusiness } from "../ClientRecord";
import { ClientActions } from "./ClientActions";
import styles from "./ClientFile.module.css";
import { ClientSidebar } from "./ClientSidebar";
import { ClientTabs } from "./ClientTabs";
import { BusinessProfileCard } from "./profile/BusinessProfileCard";
import { ClientProfileCard } from "./profile/ClientProfileCard";

/**
 * SingleClientScreen mounts this with the uid as key, so drafts and open dialogs don't pass from
 * one client to the next.
 */
export function ClientFile({ client }: { client: ClientRecord }) {
  // The second argument of t is a default: pronouns without a translated label appear as they are
  // stored.
  const { t } = useTranslation("common");
  usePageTitle(formatPatientId(client.id));

  return (
    <AdminPageLayout
      title={formatPatientIdAndName(client)}
      label={
        isBusiness(client) && (
          <Tag type="info" large>
            <BuildingIcon className="orpix-icon" /> B2B
          </Tag>
        )
      }
      subtitle={client.pronouns && `(${t(`pronouns.${client.pronouns}.label`, client.pronouns)})`}
      actions={<ClientActions client={client} />}
      sidebar={
        <ErrorBoundary>
          <ClientSidebar client={client} />
        </ErrorBoundary>
      }
    >
      <div className={styles.top}>
        {isBusiness(client) ? <BusinessProfileCard client={client} /> : <ClientProfileCard client={client} />}
        <ErrorBoundary>
          <AccountNotesPanel
            className={styles.notes}
            accountUid={client.account?.uid ?? fail("No account uid")}
            introCallNote={client.intro_call_note}
          />
        </ErrorBoundary>
      </div>
      <ClientTabs client={client} />
    </AdminPageLayout>
  );
}
