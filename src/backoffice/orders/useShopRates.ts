import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAnswer } from "@/kit/data/useAnswer";
import type {
  config_shipment_delay_type_enum,
  config_shipment_handoff_strategy_enum,
  config_shipment_integration_enum,
  config_shipment_provider_enum,
  config_shipment_rate_code_enum,
} from "@/schema/generated/enumerations";

export interface RateShoppingArgs {
  deliveryPostalCode?: string | null;
  containsNarcotics?: boolean;
  containsRefrigerated?: boolean;
  /** "YYYY-MM-DD" */
  plannedArrivalDate?: string;
  orderValueDollars?: number;
}

export interface RateWithDetails {
  code: config_shipment_rate_code_enum;
  carrier: config_shipment_provider_enum;
  integration: config_shipment_integration_enum;
  delay: number;
  delay_type: config_shipment_delay_type_enum;
  handoff_strategy: config_shipment_handoff_strategy_enum;
  booking_cutoff: string;
  name_en: string;
  name_fr: string;
  /** The parcel can't arrive on the planned day any more. */
  isAfterCutoff: boolean;
}

const unknownParcel = { containsNarcotics: false, containsRefrigerated: false, orderValueDollars: 0 };

/** How a parcel can still get to an address, the best way first. No list until it is known, or without a postal code. */
export function useShopRates(args?: RateShoppingArgs) {
  const { functionsApiClient } = useFunctionsApi();
  const request = args?.deliveryPostalCode ? JSON.stringify({ ...unknownParcel, ...args }) : undefined;
  const { answer, hasFailed, retry } = useAnswer(request, async (parcel) => {
    const { data } = await functionsApiClient.post<RateWithDetails[]>("/adminHttp/shopRates", JSON.parse(parcel));
    return data.filter(({ isAfterCutoff }) => isAfterCutoff === false);
  });
  return { prioritizedRatesWithDetails: answer, hasFailed, retry };
}
