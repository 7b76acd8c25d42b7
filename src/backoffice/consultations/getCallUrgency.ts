import { differenceInMinutes } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { Urgency } from "../orders/UrgencyMark";

interface CalledConsultation {
  created_at: string;
  first_call_attempted_at: string | null;
}

/** How long a patient waited for the first call, or has waited until now. */
export function getCallUrgency({ created_at, first_call_attempted_at }: CalledConsultation, now = new Date()): Urgency {
  const called = first_call_attempted_at ? parseServerDate(first_call_attempted_at) : now;
  const hours = differenceInMinutes(called, parseServerDate(created_at)) / 60;
  if (hours > 24) return "high";
  return hours >= 12 ? "medium" : "low";
}
