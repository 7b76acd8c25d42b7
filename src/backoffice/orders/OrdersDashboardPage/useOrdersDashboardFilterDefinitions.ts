/*
 * Builds the translated choices of the dashboard's filters for progression, payment and carrier.
 * The value of a progression option is a bare stage or has a prefix that tells milestones, flags
 * and cancellations apart. The quick filter presets spell out the same strings, so a changed
 * prefix has to change there too.
 */
import { useTranslation } from "react-i18next";
import type { FilterDefinition, FilterOptionDefinition } from "@/kit/table/FilterDefinition";
import type { FilterColor } from "@/kit/table/filterColors";
import { CONFIRMATION_FLAGS, PREPARATION_FLAGS } from "../lifecycle/orderFlags";
import type { LifecycleText } from "../lifecycle/orderMachine";
import { filteredRenewalFlags, ORDERS_DASHBOARD_CARRIERS } from "./ordersDashboardFilters";

/**
 * Colour by payment status. The order of the keys is also the order of the options, since they are
 * listed with Object.keys.
 */
const payments = {
  PAID: "GREEN",
  PENDING: "YELLOW",
  ON_HOLD: "YELLOW",
  PAYMENT_ERROR: "RED",
  OVERPAID: "RED",
  NOT_INVOICED: "GREY",
} as const;

export function useOrdersDashboardFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("adminOrders");

  // The value is the text itself unless another is given: PATIENT_CANCELLED takes its label from
  // that name, but filters by "cancelled:patient".
  const stage = (text: LifecycleText, color: FilterColor, value: string = text): FilterOptionDefinition => ({
    value,
    label: t(`lifecycle.${text}`),
    color,
  });
  // CONFIRMED becomes the value "milestone:CONFIRMED", with the label of lifecycle.CONFIRMED.
  const milestone = (text: LifecycleText) => stage(text, "GREEN", `milestone:${text}`);
  // Takes a single parameter, so it can go straight to map. With stage in its place, the index
  // that map passes second would end up as the colour.
  const flag = (text: LifecycleText) => stage(text, "YELLOW", `flag:${text}`);

  // Groups and options keep the order in which they stand here.
  return [
    {
      id: "progression",
      label: t("progression"),
      multiple: true,
      groups: [
        {
          title: t("lifecycle.CONFIRMATION"),
          filters: [
            milestone("CONFIRMED"),
            stage("PENDING_CONFIRMATION", "YELLOW"),
            ...CONFIRMATION_FLAGS.map(flag),
            stage("INCOMPLETE_PROFILE", "YELLOW"),
            stage("PATIENT_CANCELLED", "RED", "cancelled:patient"),
            stage("ADMIN_CANCELLED", "RED", "cancelled:admin"),
          ],
        },
        {
          title: t("lifecycle.RENEWAL"),
          filters: [milestone("RENEWED"), ...filteredRenewalFlags.map(flag), stage("RENEWAL_IN_PROGRESS", "GREY")],
        },
        {
          title: t("lifecycle.PREPARATION"),
          filters: [milestone("VERIFIED"), ...PREPARATION_FLAGS.map(flag), stage("PREPARATION_IN_PROGRESS", "GREY")],
        },
        {
          title: t("lifecycle.DELIVERY"),
          filters: [
            milestone("DELIVERED"),
            stage("PACKAGE_LOST", "RED"),
            stage("DELIVERY_IN_PROGRESS", "GREY"),
            stage("SHIPPING_LABEL_PRINTED", "GREY"),
          ],
        },
      ],
    },
    {
      id: "payment",
      label: t("payment"),
      multiple: true,
      groups: [
        {
          filters: (Object.keys(payments) as (keyof typeof payments)[]).map((value) => ({
            value,
            label: t(`invoice.statusEnum.${value}`),
            color: payments[value],
          })),
        },
      ],
    },
    {
      id: "carrier",
      label: t("carrier"),
      multiple: true,
      groups: [
        {
          filters: ORDERS_DASHBOARD_CARRIERS.map((value) => ({
            value,
            label: t(`carrierEnum.${value}`),
          })),
        },
      ],
    },
  ];
}
