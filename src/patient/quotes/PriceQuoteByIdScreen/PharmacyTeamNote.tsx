/*
 * Frames one free-text message between a translated heading and a signature made of a picture and
 * two translated lines. The message is rendered as a plain string, so React escapes markup in it,
 * and the picture's empty alt keeps it from screen readers.
 */
import { useTranslation } from "react-i18next";
import styles from "./PharmacyTeamNote.module.css";
import technician from "./technician.svg";

/** What the pharmacy's team wrote about the prices. */
export function PharmacyTeamNote({ text }: { text: string }) {
  const { t } = useTranslation("priceQuote");
  return (
    <section className={styles.note}>
      <p className={styles.heading}>{t("priceQuoteById.note")}</p>
      <p className={styles.text}>{text}</p>
      <div className={styles.signature}>
        <img src={technician} alt="" />
        <div>
          <p className={styles.heading}>{t("priceQuoteById.femalePharmacyTechnicianSignature")}</p>
          <p>{t("priceQuoteById.femalePharmacyTechnician")}</p>
        </div>
      </div>
    </section>
  );
}
