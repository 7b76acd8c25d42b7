import { useRequestedQuantityLabel } from "@/domain/medication/useRequestedQuantityLabel";
import { RequestedQuantitySelect } from "../../medication/RequestedQuantitySelect";
import { isOrdered, type OrderRow } from "./getOrderRows";

interface QuantityPreferenceProps {
  row: OrderRow;
  disabled: boolean;
}

/** How much of a medication is to come. What isn't in the order can only be read. */
export function QuantityPreference({ row, disabled }: QuantityPreferenceProps) {
  const getQuantityLabel = useRequestedQuantityLabel();
  const { medication } = row;
  if (!isOrdered(row)) return medication.requested_quantity && getQuantityLabel(medication.requested_quantity);
  return <RequestedQuantitySelect medication={medication} line={row.item} disabled={disabled} />;
}
