import { useMutation } from "@apollo/client/react";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { saveChange } from "@/kit/data/saveChange";
import { useListQuery } from "@/kit/data/useListQuery";
import { useReadNow } from "@/kit/data/useReadNow";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { ChoiceFilter } from "@/kit/table/ChoiceFilter";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import type { config_no_upcoming_order_reasons_enum } from "@/schema/generated/enumerations";
import { ClientLink } from "../../clients/ClientLink";
import { getOrdersToCreateVariables } from "./getOrdersToCreateVariables";
import {
  GetPatientsWithoutUpcomingOrderDocument,
  type GetPatientsWithoutUpcomingOrderQuery,
  NoOrderReasonNowDocument,
  UpdatePatientNoOrderReasonDocument,
} from "./OrdersToCreateQueuePage.generated";

const defaultFilters: ColumnFilter[] = [{ id: "no_upcoming_order_reason", value: [] }];
const reasons = ["NO_RX", "NO_FUTURE_RX", "NO_CHRONIC_RX", "TRANSFER_OUT"] as const;

/** Patients who have nothing coming: they get an order, or staff say why not. */
export function OrdersToCreateQueuePage() {
  const { t } = useTranslation("adminOrdersToCreate");
  const runAction = useAsyncAction();
  const [updateReason] = useMutation(UpdatePatientNoOrderReasonDocument);
  const readReason = useReadNow(NoOrderReasonNowDocument, (answer) => answer.patient_by_pk);
  const { data, table, refetch } = useListQuery(GetPatientsWithoutUpcomingOrderDocument, {
    defaultFilters,
    limit: 100,
    getVariables: getOrdersToCreateVariables,
    getCount: ({ patient_aggregate }) => patient_aggregate.aggregate?.count,
  });

  const changeReason = (row: PatientWithoutUpcomingOrderRow, _columnId: string, value: unknown) => {
    const { uid, no_upcoming_order_reason } = row;
    const reason = value as config_no_upcoming_order_reasons_enum | null;
    const save = () =>
      saveChange({
        begun: { uid, no_upcoming_order_reason },
        wanted: { no_upcoming_order_reason: reason },
        send: async ({ unchanged }) => {
          const { data: answer } = await updateReason({
            variables: { uid, unchanged, noUpcomingOrderReason: reason },
            optimisticResponse: { update_patient: { returning: [{ uid, no_upcoming_order_reason: reason }] } },
          });
          return answer?.update_patient?.returning[0];
        },
        readAgain: () => readReason({ uid }),
      });
    return runAction(save, { finally: refetch });
  };

  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <DataTable columns={usePatientColumns()} data={data?.patient ?? []} onActionTaken={changeReason} {...table} />
    </AdminListLayout>
  );
}

type PatientWithoutUpcomingOrderRow = GetPatientsWithoutUpcomingOrderQuery["patient"][number];

function usePatientColumns() {
  const { t } = useTranslation("adminOrdersToCreate");
  const language = useLanguage();

  return useMemo((): DataTableColumn<PatientWithoutUpcomingOrderRow>[] => {
    const options = reasons.map((value) => ({
      value,
      label: t(`columns.noUpcomingOrderReasons.${value}`),
      highlight: "default" as const,
    }));
    return [
      { id: "id", Header: t("columns.patient"), accessor: (row) => <ClientLink client={row} /> },
      {
        id: "orders",
        Header: t("columns.lastOrder"),
        accessor: ({ orders: [last] }) =>
          last?.planned_arrival_date && formatDate(last.planned_arrival_date, language, "full"),
      },
      {
        id: "no_upcoming_order_reason",
        Header: t("columns.noOrderCreationReason"),
        accessor: "no_upcoming_order_reason",
        Cell: (cell) => <StatusCell {...cell} options={options} placeholder="" removableOption />,
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            multiple
            choices={Object.fromEntries(options.map(({ value, label }) => [value, label]))}
          />
        ),
        width: "50%",
      },
    ];
  }, [t, language]);
}
