import type { config_order_flag_enum } from "@/schema/generated/enumerations";

type OrderFlag = config_order_flag_enum;

/** What can hold an order up in each stage. A flag left over from an earlier stage means nothing any more. */
export const CONFIRMATION_FLAGS = ["CONTACTED_FOR_CONFIRMATION"] as const satisfies OrderFlag[];

export const RENEWAL_FLAGS = [
  "WAITING_ON_CLIENT",
  "WAITING_ON_PHARMACIST",
  "WAITING_ON_PRESCRIPTION",
  "RENEWAL_TOO_EARLY",
  "INSURANCE_ERROR",
] as const satisfies OrderFlag[];

export const PREPARATION_FLAGS = ["MISSING_PRODUCT", "EVALUATION_REQUIRED"] as const satisfies OrderFlag[];
