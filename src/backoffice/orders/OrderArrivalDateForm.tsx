import { useApolloClient, useMutation } from "@apollo/client/react";
import { startOfToday } from "date-fns";
import { useRef } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { formatLocalTime } from "@/core/utilities/formatLocalTime";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { isQuebecHoliday } from "@/domain/delivery/isQuebecHoliday";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useSendOnce } from "@/kit/actions/useSendOnce";
import { saveChange } from "@/kit/data/saveChange";
import { useBegun } from "@/kit/data/useBegun";
import { useReadNow } from "@/kit/data/useReadNow";
import { ControlledField } from "@/kit/fields/ControlledField";
import { Weekday } from "@/kit/fields/calendarNames";
import { DateField } from "@/kit/fields/DateField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import type { order_insert_input, order_line_item_insert_input } from "@/schema/generated/inputTypes";
import {
  CreateOrderDocument,
  FindNewOrderDocument,
  OrderArrivalNowDocument,
  UpdateOrderDocument,
} from "./OrderArrivalDateModal.generated";

interface PreviousLine {
  medication:
    | (Pick<order_line_item_insert_input, "packaging" | "requested_quantity" | "schedule"> & { id: number })
    | null;
  drug: { id: number } | null;
}

export type ArrivalDateOperation =
  /** A new order, with what an earlier one held. */
  | { type: "creating"; patientUid: string; previous?: { line_items: readonly PreviousLine[] } }
  | { type: "modifying"; order: { id: number; planned_arrival_date: string | null } };

interface OrderArrivalDateFormProps {
  operation: ArrivalDateOperation;
  title: string;
  submitButtonText: string;
  onClose: () => void;
}

export function OrderArrivalDateForm({ operation, title, submitButtonText, onClose }: OrderArrivalDateFormProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const saveOrder = useSaveOrder(operation);
  const planned = operation.type === "modifying" && operation.order.planned_arrival_date;
  const form = useForm<{ arrivalDate: Date | null }>({
    defaultValues: { arrivalDate: planned ? parseServerDate(planned) : null },
  });
  const fieldProps = useFieldProps(form, "adminOrders:form.fields");

  const save = form.handleSubmit(async ({ arrivalDate }) => {
    const day = arrivalDate!;
    if (isQuebecHoliday(day) && !window.confirm(t("form.fields.arrivalDate.alert.holiday"))) return;
    await runAction(async () => {
      await saveOrder(day);
      onClose();
    });
  });

  return (
    <FormModal
      title={title}
      form={form}
      onSubmit={save}
      onClose={onClose}
      cancelText={t("form.cancel")}
      submitText={submitButtonText}
      isSaving={isRunning}
    >
      <p>{t("form.fields.arrivalDate.title")}</p>
      <ControlledField {...fieldProps("arrivalDate", requiredRule)}>
        {(control) => (
          <DateField
            {...control}
            disabledDays={[{ before: startOfToday() }, { dayOfWeek: [Weekday.Sunday] }]}
            onMistype={() => control.onChange(null)}
          />
        )}
      </ControlledField>
    </FormModal>
  );
}

function useSaveOrder(operation: ArrivalDateOperation) {
  const language = useLanguage();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const ordersBefore = useRef<number[]>([]);
  const [createOrder] = useMutation(CreateOrderDocument);
  const [updateOrder] = useMutation(UpdateOrderDocument);
  const readArrival = useReadNow(OrderArrivalNowDocument, (data) => data.order_by_pk);
  // A new order is nobody else's yet.
  const changeFromBegun = useBegun("order" in operation ? operation.order : { id: 0, planned_arrival_date: null });

  return async (day: Date) => {
    const planned_arrival_date = formatLocalTime(day);

    if (operation.type === "modifying") {
      await changeFromBegun((begun) =>
        saveChange({
          begun,
          wanted: { planned_arrival_date },
          // A day is stored without its hour.
          untouched: {
            planned_arrival_date:
              begun.planned_arrival_date && formatLocalTime(parseServerDate(begun.planned_arrival_date)),
          },
          send: async ({ unchanged }) => {
            const variables = { orderId: begun.id, unchanged, order: { planned_arrival_date } };
            const { data } = await updateOrder({ variables });
            return data?.update_order?.returning[0];
          },
          readAgain: () => readArrival({ id: begun.id }),
          describe: (now) => (now.planned_arrival_date ? formatDate(now.planned_arrival_date, language) : ""),
        }),
      );
      return;
    }

    const lines = (operation.previous?.line_items ?? []).flatMap(({ medication, drug }) =>
      medication
        ? {
            medication_id: medication.id,
            product_id: drug?.id,
            packaging: medication.packaging,
            requested_quantity: medication.requested_quantity,
            schedule: medication.schedule,
          }
        : [],
    );
    const { patientUid } = operation;
    const order: order_insert_input = {
      patient_uid: patientUid,
      status: "PENDING",
      planned_arrival_date,
      line_items: { data: lines },
    };
    const findOrders = async () => {
      const variables = { patientUid, arrival: planned_arrival_date.slice(0, 10) };
      const { data } = await client.query({ query: FindNewOrderDocument, variables, fetchPolicy: "network-only" });
      return (data?.order ?? []).map(({ id }) => id);
    };
    await sendOnce(
      async () => {
        // There may be others for the same day.
        ordersBefore.current = await findOrders();
        return (await createOrder({ variables: { order } })).data?.insert_order_one ?? fail("The order wasn't made");
      },
      async () => (await findOrders()).find((id) => !ordersBefore.current.includes(id)),
    );
  };
}
