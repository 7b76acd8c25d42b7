/*
 * Shows clients from three kinds of query row in one table. toClient brings each row to the common
 * Client shape, so the column accessors need not know where it came from. The columns come from a
 * hook that also holds which of two status versions is shown; the button in the status header
 * switches it, and the choice is lost when the table unmounts.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { CutText } from "@/kit/typography/CutText";
import { Day } from "@/kit/typography/Day";
import { ClientLink } from "./ClientLink";
import { ClientName } from "./ClientName";
import type { client_rowFragment, lead_client_rowFragment, patient_client_rowFragment } from "./ClientsTable.generated";
import styles from "./ClientsTable.module.css";
import { OriginBadge } from "./OriginBadge";
import { PatientStatusBadge } from "./PatientStatusBadge";
import { PatientStatusV2Badge } from "./PatientStatusV2Badge";
import { ProgramBadge } from "./ProgramBadge";
import { readLeadDetails } from "./readLeadDetails";

type ClientRow = client_rowFragment | patient_client_rowFragment | lead_client_rowFragment;
/**
 * Origin is loosened to any string or null: the column leaves null blank, and OriginBadge shows a
 * value it doesn't know as it is.
 */
type Client = Omit<client_rowFragment, "__typename" | "origin"> & { origin: string | null };

interface ClientsTableProps extends ListTableProps {
  data: readonly ClientRow[];
}

/** Patients and leads, wherever they were found. */
export function ClientsTable({ data, ...table }: ClientsTableProps) {
  // Memoised so that the rows keep their identity when only the status version or another prop
  // changes.
  const clients = useMemo(() => data.map(toClient), [data]);
  return <DataTable columns={useClientColumns()} data={clients} {...table} />;
}

function useClientColumns() {
  const { t } = useTranslation("adminClients");
  const [isV2, setIsV2] = useState(false);

  // isV2 must be among the dependencies, since both the status header and its cells read it;
  // without it the button would change nothing on screen.
  return useMemo((): DataTableColumn<Client>[] => {
    return [
      { id: "patient", Header: t("patient"), accessor: (client) => <ClientCell client={client} /> },
      { id: "origin", Header: t("origin.title"), accessor: ({ origin }) => origin && <OriginBadge origin={origin} /> },
      {
        id: "program",
        Header: t("program.title"),
        // A null program is returned as null, which leaves the cell empty. Origin, e-mail and
        // phone work the same way.
        accessor: ({ program }) => program && <ProgramBadge program={program} />,
      },
      { id: "email", Header: t("email"), accessor: ({ email }) => email && <CutText>{email}</CutText>, minWidth: 72 },
      {
        id: "phone",
        Header: t("phone"),
        accessor: ({ phone_number }) => phone_number && formatPhoneNumber(phone_number),
      },
      {
        id: "birthday",
        Header: t("birthday"),
        accessor: ({ birthday }) => <time>{birthday}</time>,
      },
      {
        id: "healthInsuranceNumber",
        Header: t("healthInsuranceNumber"),
        accessor: (client) => client.health_insurance_number,
      },
      {
        id: "dateRegistered",
        Header: t("dateRegistered"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
      {
        id: "status",
        Header: (
          <button type="button" className={styles.switch} onClick={() => setIsV2(!isV2)}>
            {t("status")} {isV2 ? "v2" : "v1"}
          </button>
        ),
        // A missing status is shown as LEAD in v2 and as PROSPECT in v1. The latter fits the
        // status filter, where PROSPECT also finds rows whose status is null.
        accessor: ({ status, status_v2 }) =>
          isV2 ? (
            <PatientStatusV2Badge status={status_v2 ?? "LEAD"} />
          ) : (
            <PatientStatusBadge status={status ?? "PROSPECT"} />
          ),
      },
    ];
  }, [t, isV2]);
}

function ClientCell({ client }: { client: Client }) {
  // Without a uid there is nothing to link to, so the name stays plain text. Repeating uid after
  // this check gives ClientLink a type without null.
  if (!client.uid) return <ClientName>{formatName(client)}</ClientName>;
  return <ClientLink client={{ ...client, uid: client.uid }} />;
}

/**
 * The cases cover each __typename of ClientRow, so a new kind of row needs a case of its own here.
 */
function toClient(row: ClientRow): Client {
  switch (row.__typename) {
    case "patient_and_acquired_patient":
      return row;
    case "patient":
      // A patient's program is taken from the linked acquired_patient, and is null when there is
      // none.
      return { ...row, program: row.acquired_patient?.program ?? null };
    case "acquired_patient": {
      const { payload, ...lead } = row;
      // Later spreads win: noDetails first fills the patient fields with null, the lead's own
      // columns go over them, and what is read from the payload comes last. The raw payload itself
      // stays out of the result.
      return { ...noDetails, ...lead, ...readLeadDetails(payload) };
    }
  }
}

/** A lead is no patient yet. */
const noDetails = {
  uid: null,
  first_name: null,
  last_name: null,
  birthday: null,
  health_insurance_number: null,
  phone_number: null,
  email: null,
  status: null,
  status_v2: null,
};
