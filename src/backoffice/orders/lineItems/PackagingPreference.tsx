import { usePackagingTexts } from "@/domain/medication/usePackagingTexts";
import { PackagingAndScheduleSelect } from "../../medication/PackagingAndScheduleSelect";
import { isOrdered, type OrderRow } from "./getOrderRows";

interface PackagingPreferenceProps {
  row: OrderRow;
  disabled: boolean;
}

/** How a medication is to be packed. What isn't in the order can only be read. */
export function PackagingPreference({ row, disabled }: PackagingPreferenceProps) {
  const getPackagingTexts = usePackagingTexts();
  const { medication } = row;
  if (!isOrdered(row)) return getPackagingTexts(medication).join(", ");
  return <PackagingAndScheduleSelect medication={medication} line={row.item} disabled={disabled} />;
}
