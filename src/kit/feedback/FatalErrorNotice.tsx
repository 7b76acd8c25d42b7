/*
 * Shows a translated failure message with a button that loads the whole page anew, which drops
 * whatever it held in memory. The `alert` role has screen readers announce it at once.
 */
import { useTranslation } from "react-i18next";
import styles from "./FatalErrorNotice.module.css";
import { Notice } from "./Notice";
import { ResponsiveColumn } from "./ResponsiveColumn";

export function FatalErrorNotice() {
  const { t } = useTranslation();

  return (
    <div className={styles.safeArea} role="alert">
      <ResponsiveColumn>
        <Notice type="danger" icon="x">
          {t("common:fatalError")}{" "}
          <button type="button" className={styles.reload} onClick={() => window.location.reload()}>
            {t("common:reload")}
          </button>
        </Notice>
      </ResponsiveColumn>
    </div>
  );
}
