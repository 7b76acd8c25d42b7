/*
 * Defines the columns of a fax list and leaves the drawing to `DataTable`. Sender, recipient and
 * page count come from the provider's record and are read inside `FaxProviderValue`; the patient
 * has an error boundary of its own. An error while one of these is drawn thus stays in its cell,
 * and the rest of the row and the list remain usable.
 */
import { useMemo } from "react";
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
import { CutText } from "@/kit/typography/CutText";
import type { fax_detailsFragment } from "./Fax.generated";
import { FaxAccountLabel } from "./FaxAccountLabel";
import { FaxProviderValue } from "./FaxProviderValue";
import { FaxSendStatusBadge } from "./FaxSendStatusBadge";
import { FaxStatusBadge } from "./FaxStatusBadge";
import type { FaxProperties } from "./faxProperties";

interface FaxesTableProps extends ListTableProps {
  faxes: readonly fax_detailsFragment[];
  /** They are all about this client, who needs no naming. */
  isOfOneClient?: boolean;
}

/** Faxes in the order given. */
export function FaxesTable({ faxes, isOfOneClient, ...table }: FaxesTableProps) {
  return <DataTable columns={useFaxColumns(isOfOneClient)} data={faxes} {...table} />;
}

function useFaxColumns(isOfOneClient = false) {
  const { t } = useTranslation("adminFaxes");
  const language = useLanguage();

  // The columns keep their identity from one render to the next, until the translations, the
  // language of the dates or `isOfOneClient` change.
  return useMemo(() => {
    const unreadable = <Tag type="danger">{t("unreadable")}</Tag>;

    const columns: DataTableColumn<fax_detailsFragment>[] = [
      {
        id: "id",
        Header: t("id"),
        // The route takes the displayed form of the id, such as F-12, and not the bare number.
        accessor: ({ id }) => (
          <LocalizedLink to="admin-single-fax" params={{ id: formatFaxId(id) }}>
            {formatFaxId(id)}
          </LocalizedLink>
        ),
      },
      {
        id: "from",
        Header: t("from"),
        // Only the sender's cell shows the tag for an odd record. Recipient and pages are read
        // from the same properties and stay empty then, so that one fault isn't reported three
        // times in a row.
        accessor: (fax) => <FaxProviderValue fax={fax} read={({ From }) => From} fallback={unreadable} />,
      },
      { id: "to", Header: t("to"), accessor: (fax) => <FaxProviderValue fax={fax} read={({ To }) => To} /> },
      {
        id: "pages",
        Header: t("pages"),
        accessor: (fax) => <FaxProviderValue fax={fax} read={getPageCount} />,
      },
      {
        id: "patient",
        Header: t("patient"),
        // The account isn't part of the provider's properties, so it can be odd while they are
        // fine, and the other way round. `FaxAccountLabel` fails on an account that is neither a
        // patient's nor a lead's.
        accessor: (fax) => (
          <ErrorBoundary attempt={fax.updated_at} fallback={unreadable}>
            <FaxAccountLabel account={fax.account} />
          </ErrorBoundary>
        ),
      },
      {
        id: "receivedAt",
        Header: t("receivedAt"),
        accessor: ({ created_at }) => formatDate(created_at, language, "withTime"),
      },
      {
        id: "type",
        Header: t("type"),
        // A fax without a type gets an empty cell.
        accessor: ({ type }) => type && <CutText>{titleCase(type)}</CutText>,
        minWidth: 74,
      },
      { id: "status", Header: t("status"), accessor: ({ status }) => <FaxStatusBadge status={status} /> },
      { id: "sendStatus", Header: t("sendStatus"), accessor: (fax) => <FaxSendStatusBadge fax={fax} /> },
    ];
    // The patient's column is taken out at the end, which leaves eight of the nine.
    return columns.filter(({ id }) => !(isOfOneClient && id === "patient"));
  }, [t, language, isOfOneClient]);
}

/** Pages as they were transmitted. The fax's own card shows what was billed first. */
function getPageCount({ Pages, NumPagesBilled, NumPages }: FaxProperties) {
  // With `Pages` 3 and `NumPagesBilled` 2 the list shows 3, while the card, which doesn't read
  // `Pages`, shows 2. If none of the three is there the cell is empty.
  return Pages ?? NumPagesBilled ?? NumPages;
}
