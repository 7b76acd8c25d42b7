/*
 * Turns the remaining services of a renewability into a short text, with one wording for each way
 * of counting. Time until the expiration is measured from the present moment and rounded before it
 * is written in the interface language.
 */
import { addMonths, differenceInMonths } from "date-fns";
import { getLanguage } from "@/core/translation/getLanguage";
import { i18n } from "@/core/translation/i18n";
import { RemainingServicesType, type Renewability } from "./getRenewability";
import { roundRemainingDuration } from "./roundRemainingDuration";

const dayLength = 86_400_000;

/** What is left of a prescription: "3 months remaining", "2 treatments remaining". Nothing when it can't be filled. */
export function formatRemainingServices({ remainingServices }: Renewability) {
  if (!remainingServices) return undefined;
  switch (remainingServices.type) {
    case RemainingServicesType.Date:
      return i18n.t("medication:renewability.duration_remaining", {
        duration: formatTimeUntil(remainingServices.expiration),
      });
    case RemainingServicesType.Quantity: {
      const { quantity } = remainingServices;
      // Zero and one both take the singular.
      const unit = quantity >= 2 ? "capsule_or_tablet_plural" : "capsule_or_tablet_singular";
      return `${quantity} ${i18n.t(`medication:renewability.${unit}`)}`;
    }
    // Both types that count renewals end here.
    default:
      return i18n.t("medication:renewability.treatments_remaining", { count: remainingServices.renewals });
  }
}

/**
 * From 15 April 10:00 to 5 July 00:00 there are 2 whole months and about 19.6 days, which rounding
 * turns into 3 months.
 */
function formatTimeUntil(end: Date) {
  const now = new Date();
  const months = differenceInMonths(end, now);
  const rounded = roundRemainingDuration({
    months,
    days: (end.getTime() - addMonths(now, months).getTime()) / dayLength,
  });
  return rounded.months === undefined
    ? // The last day begins at its midnight, and is still one to come.
      formatCount(Math.max(1, rounded.days), "day")
    : formatCount(rounded.months, "month");
}

function formatCount(count: number, unit: string) {
  return new Intl.NumberFormat(getLanguage(), { style: "unit", unit, unitDisplay: "long" }).format(count);
}
