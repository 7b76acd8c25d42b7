import { useTranslation } from "react-i18next";
import type { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import type { IntakeTime } from "./IntakeTime";

interface PackagingPreferences {
  packaging?: config_medication_packaging_enum | null;
  /** When packs are taken. */
  schedule?: unknown;
}

/** Returns the function that says how a medication is packed: "Bottle", or "Packs" and "breakfast, dinner". */
export function usePackagingTexts() {
  const { t } = useTranslation("orders");

  return ({ packaging, schedule }: PackagingPreferences) => {
    const isPacked = packaging === "DOSE";
    const times = isPacked ? ((schedule ?? []) as IntakeTime[]) : [];
    return [
      packaging && t(`items.packaging.${packaging}`),
      times.map((time) => t(`schedule.${time}`).toLowerCase()).join(", "),
    ].filter(Boolean);
  };
}
