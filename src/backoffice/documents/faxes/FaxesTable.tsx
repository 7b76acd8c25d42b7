import { type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { titleCase } from "@/core/utilities/titleCase";
import { formatFaxId } from "@/domain/displayIds";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Tag } from "@/kit/feedback/Tag";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import type { fax_detailsFragment } from "./Fax.generated";
import { FaxAccountLabel } from "./FaxAccountLabel";
import styles from "./FaxesTable.module.css";
import { FaxSendStatusBadge } from "./FaxSendStatusBadge";
import { FaxStatusBadge } from "./FaxStatusBadge";
import { type FaxProperties, parseFaxProperties } from "./faxProperties";

interface FaxesTableProps extends ListTableProps {
  faxes: readonly fax_detailsFragment[];
}

/** Faxes in the order given. */
export function FaxesTable({ faxes, ...table }: FaxesTableProps) {
  return <DataTable columns={useFaxColumns()} data={faxes} {...table} />;
}

function useFaxColumns() {
  const { t } = useTranslation("adminFaxes");
  const language = useLanguage();

  return useMemo(() => {
    const column = (
      id: string,
      Header: string,
      show: (fax: fax_detailsFragment) => ReactNode,
    ): DataTableColumn<fax_detailsFragment> => ({ id, Header, Cell: ({ row }) => show(row.original) });

    // An odd record of a provider spoils its own cells, not the list.
    const guarded = (fax: fax_detailsFragment, cell: ReactNode, fallback: ReactNode = null) => (
      <ErrorBoundary attempt={fax.updated_at} fallback={fallback}>
        {cell}
      </ErrorBoundary>
    );
    const unreadable = <Tag type="danger">{t("unreadable")}</Tag>;

    return [
      column("id", t("id"), ({ id }) => (
        <LocalizedLink to="admin-single-fax" params={{ id: formatFaxId(id) }} className={styles.id}>
          {formatFaxId(id)}
        </LocalizedLink>
      )),
      column("from", t("from"), (fax) =>
        guarded(fax, <ProviderValue fax={fax} read={({ From }) => From} />, unreadable),
      ),
      column("to", t("to"), (fax) => guarded(fax, <ProviderValue fax={fax} read={({ To }) => To} />)),
      column("pages", t("pages"), (fax) => guarded(fax, <ProviderValue fax={fax} read={getPageCount} />)),
      column("patient", t("patient"), (fax) => guarded(fax, <FaxAccountLabel account={fax.account} />, unreadable)),
      column("receivedAt", t("receivedAt"), ({ created_at }) => formatDate(created_at, language, "withTime")),
      column("type", t("type"), ({ type }) => titleCase(type)),
      column("status", t("status"), ({ status }) => <FaxStatusBadge status={status} />),
      column("sendStatus", t("sendStatus"), (fax) => <FaxSendStatusBadge fax={fax} />),
    ];
  }, [t, language]);
}

interface ProviderValueProps {
  fax: fax_detailsFragment;
  read: (properties: FaxProperties) => ReactNode;
}

function ProviderValue({ fax, read }: ProviderValueProps) {
  return read(parseFaxProperties(fax.properties));
}

/** Pages as they were transmitted. The fax's own card shows what was billed first. */
function getPageCount({ Pages, NumPagesBilled, NumPages }: FaxProperties) {
  return Pages ?? NumPagesBilled ?? NumPages;
}
