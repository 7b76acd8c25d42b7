import { max, min } from "date-fns";
import type { ReactNode } from "react";
import { type UseFormReturn, useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { translateFormErrors } from "@/kit/fields/translateFormErrors";
import type { address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import { ArrivalCalendar } from "./ArrivalCalendar";
import { getArrivalWindow, validateArrivalDate } from "./arrivalWindow";
import { findFirstOpenDay, isClosedDay } from "./closedWeekdays";

export interface PlannedArrivalDateValues {
  plannedArrivalDate: Date | null;
}

type ShipmentRate = address_fieldsFragment["default_shipment_rate"];

interface PlannedArrivalDatePickerProps {
  form: UseFormReturn<PlannedArrivalDateValues>;
  /** How the order travels (`getOrderRate`). */
  rate?: ShipmentRate | null;
  /** Counted from today. */
  waitNBusinessDays?: number;
  /** What to know about the days. */
  children?: ReactNode;
}

/** The days on which the carrier can bring an order. */
export function PlannedArrivalDatePicker({ form, rate, waitNBusinessDays, children }: PlannedArrivalDatePickerProps) {
  const { t } = useTranslation("orders");
  const { start, end } = getArrivalWindow(rate, waitNBusinessDays);
  const isClosed = (day: Date) => isClosedDay(day, rate);
  const { field } = useController({
    control: form.control,
    name: "plannedArrivalDate",
    rules: { validate: (day) => validateArrivalDate(day, rate, waitNBusinessDays) },
  });
  const error = translateFormErrors(form.formState, t, "delivery.date.form.fields").plannedArrivalDate;
  const selected = field.value ?? undefined;

  return (
    <ArrivalCalendar
      selected={selected}
      onSelect={field.onChange}
      // The last days of a month may all be closed: a calendar that opened there would offer nothing.
      defaultMonth={findFirstOpenDay(start, isClosed)}
      startMonth={min([start, selected ?? start])}
      endMonth={max([end, selected ?? end])}
      disabled={[{ before: start, after: end }, isClosed]}
      error={error?.message}
    >
      {children}
    </ArrivalCalendar>
  );
}
