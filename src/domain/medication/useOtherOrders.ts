import { useLanguage } from "@/core/translation/useLanguage";
import { useReadNow } from "@/kit/data/useReadNow";
import { getMedicationDisplay } from "./getMedicationDisplay";
import { OtherOrdersDocument } from "./OtherOrders.generated";

/**
 * Returns what looks for medicine of an order in others that are under way, and names it with them: "Lipanor 10 mg (#4008)".
 * Empty for none.
 */
export function useOtherOrders(nameOrder: (id: number) => string) {
  const language = useLanguage();
  const readLines = useReadNow(OtherOrdersDocument, (data) => data.order_line_item);

  return async (orderId: number, medicationIds: number[]) => {
    if (medicationIds.length === 0) return "";
    const lines = (await readLines({ orderId, medicationIds })) ?? [];
    return lines
      .map(({ medication, order }) => {
        const name = medication && getMedicationDisplay(medication).getNameWithStrength(language);
        return `${name} (${nameOrder(order.id)})`;
      })
      .join(", ");
  };
}
