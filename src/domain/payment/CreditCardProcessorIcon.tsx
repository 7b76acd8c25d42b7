/*
 * Draws the mark for a processor code: "MC" and "VI" have pictures of their own with a title, and
 * whatever else comes, "AM" and "unknown" included, falls through to the plain card.
 */
import { CardIcon } from "@/kit/icons/pictures";
import { SvgIcon } from "@/kit/icons/SvgIcon";
import styles from "./CreditCardProcessorIcon.module.css";

/** The mark of a card's company, or any card for one that we have no mark of. */
export function CreditCardProcessorIcon({ processor }: { processor: string }) {
  // Codes are compared exactly, so a brand name such as "MasterCard" must be turned into "MC"
  // beforehand.
  if (processor === "MC") {
    return (
      <SvgIcon width={29} height={20} viewBox="0 0 29 20" className={styles.mark} title="Mastercard">
        <circle cx="11" cy="10" r="6" fill="#eb001b" />
        <circle cx="18" cy="10" r="6" fill="#f79e1b" />
        <path d="M14.5 5.13a6 6 0 0 1 0 9.74 6 6 0 0 1 0-9.74z" fill="#ff5f00" />
      </SvgIcon>
    );
  }
  if (processor === "VI") {
    return (
      <SvgIcon width={29} height={20} viewBox="0 0 29 20" className={styles.mark} title="Visa">
        <text x="14.5" y="13.6" textAnchor="middle" fontSize="10" fontStyle="italic" fontWeight="800" fill="#1a1f71">
          VISA
        </text>
      </SvgIcon>
    );
  }
  return (
    <span className={styles.anyCard}>
      <CardIcon width={20} height={20} />
    </span>
  );
}
