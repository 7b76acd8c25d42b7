/*
 * Renders a help link and the language switcher, and below them a tenant select when the
 * `debugTenants` flag is on. The link's address is itself a translation, so it can differ by
 * language.
 */
import { useTranslation } from "react-i18next";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { LanguageSwitcher } from "@/kit/language/LanguageSwitcher";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { ExternalLink } from "@/kit/links/ExternalLink";
import styles from "./cardPages.module.css";

/**
 * The dynamic import lets a bundler keep this code in a chunk of its own.
 */
const TenantSelect = lazyExtra(async () => (await import("./TenantSelect")).TenantSelect);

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
