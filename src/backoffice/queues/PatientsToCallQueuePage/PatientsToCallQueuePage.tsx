/*
 * Lists the people whom staff must telephone and offers a form for those who can become patients.
 * The filters pass through getPatientsToCallVariables into the query, and useListQuery hands back
 * the rows together with the props for the filter bar and the table. Each row is completed from
 * its payload by addWhatWasTold before the columns see it, so that they read the same fields for a
 * lead as for a patient. A row's status, origin, channel and uid then decide what its cells say.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { titleCase } from "@/core/utilities/titleCase";
import { isOfAge } from "@/domain/clients/isOfAge";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { Tag } from "@/kit/feedback/Tag";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { Day } from "@/kit/typography/Day";
import { config_patient_status_enum } from "@/schema/generated/enumerations";
import { ClientLink } from "../../clients/ClientLink";
import { ClientName } from "../../clients/ClientName";
import { PatientStatusBadge } from "../../clients/PatientStatusBadge";
import { readLeadDetails } from "../../clients/readLeadDetails";
import { formatPartner, ListingReason, OwnerOfDependent } from "../ListingReason";
import { CreatePatientFromLeadForm } from "./CreatePatientFromLeadForm";
import { getPatientsToCallVariables } from "./getPatientsToCallVariables";
import { GetPatientsToCallDocument } from "./PatientsToCallQueuePage.generated";
import type { PatientToCallRow } from "./PatientToCallRow";

/**
 * An empty choice adds no status condition to the query, so leads, who have no status, are listed
 * at first. Choosing a status hides them, because a missing status matches none of the chosen
 * values.
 */
const defaultFilters: ColumnFilter[] = [{ id: "status", value: [] }];

/** Whom the pharmacy must telephone before it can serve them. */
export function PatientsToCallQueuePage() {
  const { t } = useTranslation("opsManager");
  const { data, table, filterBar } = useListQuery(GetPatientsToCallDocument, {
    defaultFilters,
    limit: 100,
    getVariables: getPatientsToCallVariables,
    getCount: (answer) => answer.patient_and_acquired_patient_aggregate.aggregate?.count,
  });

  // The memo keeps the same array from one render to the next until another answer comes. Before
  // the first answer the table gets an empty list.
  const people = useMemo(() => data?.patient_and_acquired_patient.map(addWhatWasTold) ?? [], [data]);

  // Two hooks are called inside this JSX. That works because they run on each render in the same
  // order; putting either element behind a condition would break React's rule of hooks.
  return (
    <AdminListLayout title={t("patientsToCall.title")} pagination={table.pagination}>
      <FilterBar filters={usePatientStatusFilterDefinitions()} {...filterBar} />
      <AskBeforeLeaving>
        <DataTable columns={usePatientToCallColumns()} data={people} {...table} />
      </AskBeforeLeaving>
    </AdminListLayout>
  );
}

/** Who signed up by themselves has often given neither name nor number: whoever sent them has. */
function addWhatWasTold(person: PatientToCallRow): PatientToCallRow {
  // What the person's own record says comes first, and the payload only fills gaps. The operator
  // is || and not ??, so an empty string counts as a gap too: a first_name of "" gives way to the
  // told one, and becomes null if that is empty as well.
  const told = readLeadDetails(person.payload);
  return {
    ...person,
    first_name: person.first_name || told.first_name || null,
    last_name: person.last_name || told.last_name || null,
    phone_number: person.phone_number || told.phone_number || null,
    birthday: person.birthday || told.birthday || null,
  };
}

/**
 * The labels are made from the enum's values by titleCase and not translated, so a status added to
 * the enum appears here without a new translation.
 */
function usePatientStatusFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("adminClients");
  const statuses = Object.values(config_patient_status_enum);
  return [
    {
      id: "status",
      label: t("status"),
      multiple: true,
      groups: [{ filters: statuses.map((value) => ({ value, label: titleCase(value) })) }],
    },
  ];
}

function usePatientToCallColumns() {
  const { t } = useTranslation("opsManager");

  return useMemo(
    (): DataTableColumn<PatientToCallRow>[] => [
      {
        id: "patient",
        Header: t("patientsToCall.columns.patient"),
        // Without a uid there is no client to link to, so only the name is shown. Passing uid
        // again after the spread tells TypeScript that it is not null here.
        accessor: (row) => (
          <>
            {row.channel === "MAPLE" && (
              <div>
                <strong>{t("patientsToCall.columns.extraInfo.maplePrescription")}</strong>
              </div>
            )}
            {row.uid ? <ClientLink client={{ ...row, uid: row.uid }} /> : <ClientName>{formatName(row)}</ClientName>}
          </>
        ),
      },
      {
        id: "extra-info",
        Header: t("patientsToCall.columns.extraInfo.header"),
        accessor: (row) => <ExtraInformation person={row} />,
      },
      {
        id: "phone-number",
        Header: t("patientsToCall.columns.phoneNumber"),
        // A missing number is returned as it is, so formatPhoneNumber is only called with a
        // number.
        accessor: ({ phone_number }) => phone_number && formatPhoneNumber(phone_number),
      },
      {
        id: "intro-call-note",
        Header: t("patientsToCall.columns.introCallNote"),
        // The dash stands only where there is neither a note nor a completed call. With a
        // completed call and no note the first expression is false, which React doesn't draw, and
        // the label stands alone.
        accessor: ({ intro_call_note, introduction_call_completed_at }) => (
          <>
            {intro_call_note || (!introduction_call_completed_at && "-")}
            {introduction_call_completed_at && (
              <small>{t("adminClients:introductionCall.noCallReason.callCompleted")}</small>
            )}
          </>
        ),
        wraps: true,
      },
      {
        id: "status",
        Header: t("patientsToCall.columns.status"),
        // A status wins over the origin. The warning tag is left for people without a status whose
        // origin is exactly UNKNOWN; any other origin, or none, leaves the cell empty.
        accessor: (row) => {
          if (row.status) return <PatientStatusBadge status={row.status} />;
          if (row.origin !== "UNKNOWN") return null;
          return <Tag type="warning">{t("patientsToCall.columns.extraInfo.unknownOrigin")}</Tag>;
        },
      },
      {
        id: "created-at",
        Header: t("patientsToCall.columns.createdAt"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
    ],
    [t],
  );
}

/**
 * The order of the checks decides the outcome. A dependent is explained by the owner whatever the
 * origin, and a known origin comes before the channel. For example, no status with origin UNKNOWN,
 * channel MAPLE and no uid gives the form, while the same person with a uid falls through to the
 * email and birthday.
 */
function ExtraInformation({ person }: { person: PatientToCallRow }) {
  const { t } = useTranslation("opsManager");
  const { status, origin, channel, uid, email, birthday, patient_group_dependencies } = person;

  if (status === "DEPENDENT") {
    // The age is the one that getPatientsToCallVariables uses to pick adult dependents, so the two
    // should change together.
    const title = isOfAge(birthday, 18)
      ? t("patientsToCall.columns.extraInfo.adultDependent")
      : t("accountsToCreateInLogipharm.columns.extraInfo.dependent");
    return (
      <ListingReason title={title}>
        <OwnerOfDependent dependencies={patient_group_dependencies} />
      </ListingReason>
    );
  }
  if (origin && origin !== "UNKNOWN") {
    return (
      <>
        <ListingReason title={t("patientsToCall.columns.extraInfo.businessReferral")}>
          {t("patientsToCall.columns.extraInfo.business")} {formatPartner(origin)}
        </ListingReason>
        {!uid && person.lead_uid && <CreatePatientFromLeadForm patientToCall={person} />}
      </>
    );
  }
  if (channel === "MAPLE" && !uid) return <CreatePatientFromLeadForm patientToCall={person} />;
  if (!origin) return null;
  // Only the origin UNKNOWN gets this far, since the checks above have returned for known origins
  // and for none.
  return (
    <>
      {t("patientsToCall.columns.extraInfo.email")} {email}
      <small>
        {t("patientsToCall.columns.extraInfo.birthday")} {birthday}
      </small>
    </>
  );
}
