import { useTranslation } from "react-i18next";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LanguageSwitcher } from "@/kit/links/LanguageSwitcher";
import styles from "./cardPages.module.css";

const TenantSelect = lazyExtra(async () => (await import("@/kit/links/TenantSelect")).TenantSelect);

/** Under the card: help at the left, the language at the right. */
export function AuthSupportRow() {
  const { t } = useTranslation("common");
  const isTenantShown = useFeatureFlag("debugTenants");

  return (
    <>
      <div className={styles.supportRow}>
        <ExternalLink href={t("support.url")}>{t("support.askForHelp")}</ExternalLink>
        <LanguageSwitcher dropdown />
      </div>
      {isTenantShown && <TenantSelect />}
    </>
  );
}
