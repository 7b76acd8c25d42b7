/*
 * Puts a translated title before a prescriber's name, chosen by the first digit of the licence
 * number. The bare import runs its module before the title texts are looked up.
 */
import "@/translations/orderTexts";
import { i18n } from "@/core/translation/i18n";
import { formatName, type PersonName } from "@/core/utilities/formatName";

interface Prescriber extends PersonName {
  /** The licence number; its first digit tells the profession. */
  external_id: string | null;
}

const titles: Record<string, "dr" | "opt" | "ph" | "inf"> = {
  1: "dr",
  2: "dr",
  3: "opt",
  4: "ph",
  5: "dr",
  8: "inf",
};

/** "Dr. Isabelle Fortin" */
export function prescriberDisplayName(prescriber: Prescriber) {
  // A missing number or an unlisted digit finds no title, and the name stands alone.
  const title = titles[prescriber.external_id?.charAt(0) ?? ""];
  const name = formatName(prescriber);
  return title ? `${i18n.t(`adminOrders:invoice.titles.${title}`)} ${name}` : name;
}
