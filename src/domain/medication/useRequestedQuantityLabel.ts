import { useTranslation } from "react-i18next";
import { readRequestedQuantity } from "./readRequestedQuantity";

/** Returns the function that says a requested quantity: "12 weeks", the person's own words, "Not specified". */
export function useRequestedQuantityLabel() {
  const { t } = useTranslation("medication");

  return (stored: string | null | undefined) => {
    const { code, text } = readRequestedQuantity(stored);
    return text ?? t(`renewalPreferences.frequency.${code ?? "UNDEFINED"}`);
  };
}
