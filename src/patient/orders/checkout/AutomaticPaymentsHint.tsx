/*
 * Shows a short note with a card icon, and explains on hover that the amount is debited
 * automatically and that this can be turned off. It doesn't check for consent itself, so whoever
 * renders it has to do so.
 */
import { useTranslation } from "react-i18next";
import { CardIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { Popover } from "@/kit/modals/Popover";
import { Paragraph } from "@/kit/typography/Paragraph";
import styles from "./AutomaticPaymentsHint.module.css";

/** Reminds who has agreed to it that the order is paid by itself. */
export function AutomaticPaymentsHint() {
  const { t } = useTranslation("orders");
  return (
    <Section>
      <Popover
        opensOn="hover"
        placement="top"
        width={320}
        trigger={
          <span className={styles.hint}>
            <CardIcon />
            {t("payment.automaticPaymentsEnabled")}
          </span>
        }
      >
        <Paragraph>{t("payment.amountWillBeDebitedAutomatically")}</Paragraph>
        <Paragraph>{t("payment.automaticPaymentsCanBeDeactivated")}</Paragraph>
      </Popover>
    </Section>
  );
}
