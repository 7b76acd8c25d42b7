import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatFaxId } from "@/domain/displayIds";
import { Button } from "@/kit/buttons/Button";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { DocumentIcon, PersonIcon } from "@/kit/icons/pictures";
import type { fax_detailsFragment } from "./Fax.generated";
import { type FaxProperties, parseFaxProperties } from "./faxProperties";
import styles from "./UnprocessedFaxItem.module.css";

interface UnprocessedFaxItemProps {
  fax: fax_detailsFragment;
  onAssign: () => void;
}

/** A received fax that waits for somebody to say whose it is. */
export function UnprocessedFaxItem({ fax, onAssign }: UnprocessedFaxItemProps) {
  const { t } = useTranslation("adminFaxes");
  const language = useLanguage();
  // What a provider tells may be odd; the fax can be assigned all the same.
  const getProviderValue = (name: keyof FaxProperties) => (
    <ErrorBoundary attempt={fax.updated_at} fallback={t("unreadable")}>
      <ProviderValue fax={fax} name={name} />
    </ErrorBoundary>
  );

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
          <b>{t("common:labelWithColon", { label: t("from") })}</b> {getProviderValue("From")}
        </div>
        <div>
          <b>{t("receivedAt")}:</b> {formatDate(fax.created_at, language, "withTime")}
        </div>
        <div>
          <b>{t("pages")}:</b> {getProviderValue("NumPages")}
        </div>
      </div>
    </div>
  );
}

function ProviderValue({ fax, name }: { fax: fax_detailsFragment; name: keyof FaxProperties }) {
  return parseFaxProperties(fax.properties)[name];
}
