/*
 * Lays out the page of one client from a record that is already loaded, which the actions, sidebar
 * and tabs all share. It fetches nothing itself: SingleClientScreen does, and keys this component
 * by uid, so no local state passes from one client to the next.
 */
import { useTranslation } from "react-i18next";
import { formatPatientId, formatPatientIdAndName } from "@/domain/displayIds";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Tag } from "@/kit/feedback/Tag";
import { WorkIcon } from "@/kit/icons/pictures";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { type ClientRecord, isBusiness } from "../ClientRecord";
import { ClientActions } from "./ClientActions";
import styles from "./ClientFile.module.css";
import { ClientSidebar } from "./ClientSidebar";
import { ClientTabs } from "./ClientTabs";

export function ClientFile({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("common");
  usePageTitle(formatPatientId(client.id));

  // The boundary keeps an error thrown while the sidebar renders from taking the actions and tabs
  // with it. Pronouns without a translation appear as stored, through the fallback given to t.
  return (
    <AdminPageLayout
      title={formatPatientIdAndName(client)}
      label={
        isBusiness(client) && (
          <Tag type="info" large>
            <WorkIcon width={18} height={18} /> B2B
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
      <div className={styles.top} />
      <ClientTabs client={client} />
    </AdminPageLayout>
  );
}
