import { getNameWithStrength } from "@/domain/medication/getNameWithStrength";
import type { QuoteDraft } from "./quoteLines";

/** Why a quote can't be sent yet, and because of which of its lines. */
export function findSendObstacle({ lines }: QuoteDraft, isUnsaved: boolean) {
  if (isUnsaved) return { reason: "unsaved" as const };
  if (lines.length === 0) return { reason: "withoutLines" as const };
  const index = lines.findIndex(({ name, total_amount }) => !name || !total_amount);
  const line = lines[index];
  if (!line) return undefined;
  const reason = line.name ? ("withoutPrice" as const) : ("withoutDrug" as const);
  return { reason, number: index + 1, name: getNameWithStrength(line) };
}
