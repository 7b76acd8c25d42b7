/*
 * Draws one entry in a list of faxes that nobody has assigned: its id, sender, time of arrival and
 * number of pages. It holds no state and saves nothing; the button only calls back to the parent.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatFaxId } from "@/domain/displayIds";
import { Button } from "@/kit/buttons/Button";
import { DocumentIcon, PersonIcon } from "@/kit/icons/pictures";
import type { fax_detailsFragment } from "./Fax.generated";
import { FaxProviderValue } from "./FaxProviderValue";
import styles from "./UnprocessedFaxItem.module.css";

interface UnprocessedFaxItemProps {
  fax: fax_detailsFragment;
  /**
   * Called without the fax, so the parent has to bind the right one for each item.
   */
  onAssign: () => void;
}

/** A received fax that waits for somebody to say whose it is. */
export function UnprocessedFaxItem({ fax, onAssign }: UnprocessedFaxItemProps) {
  const { t } = useTranslation("adminFaxes");
  const language = useLanguage();
  // Shared by the sender and the page count, so both read from the same fax and fall back to the
  // same text. Each adds only its own reader.
  const provided = { fax, fallback: t("unreadable") };

  return (
    <div className={styles.item}>
      <DocumentIcon width={28} height={28} className={styles.picture} />
      <div className={styles.details}>
        <div className={styles.header}>
          {formatFaxId(fax.id)}
          <Button compact basic icon={<PersonIcon width={16} height={16} />} onClick={onAssign}>
            {t("assign")}
          </Button>
        </div>
        <div>
          <b>{t("common:labelWithColon", { label: t("from") })}</b>{" "}
          <FaxProviderValue {...provided} read={({ From }) => From} />
        </div>
        <div>
          <b>{t("receivedAt")}:</b> {formatDate(fax.created_at, language, "withTime")}
        </div>
        <div>
          <b>{t("pages")}:</b> <FaxProviderValue {...provided} read={({ NumPages }) => NumPages} />
        </div>
      </div>
    </div>
  );
}
