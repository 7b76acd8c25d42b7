import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useKnownCards } from "../account/payment/useKnownCards";
import { getPatientOrderState } from "./getPatientOrderState";
import { groupOrdersByTimeframe } from "./groupOrdersByTimeframe";
import { OrdersDocument } from "./Orders.generated";

/** The orders that wait for the patient, out of the list that the shell keeps current. Never asks the back end. */
export function useOrdersThatNeedAttention() {
  const uid = useOwnUid();
  const cards = useKnownCards();
  const { data, error } = useQuery(OrdersDocument, { variables: { uid }, fetchPolicy: "cache-only" });
  if (error) throw error;

  const { ongoing } = groupOrdersByTimeframe(data?.patient_by_pk?.orders ?? []);
  return {
    ongoingOrdersThatNeedAttention: ongoing.filter((order) =>
      ["confirmation", "payment"].includes(getPatientOrderState(order, cards).status),
    ),
  };
}
