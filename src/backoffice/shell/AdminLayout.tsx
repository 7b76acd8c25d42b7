import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { buildConfig } from "@/core/config/buildConfig";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { ToastContainer } from "@/kit/actions/ToastContainer";
import { IconButton } from "@/kit/buttons/IconButton";
import { MenuIcon } from "@/kit/icons/pictures";
import { VersionLabel } from "@/kit/links/VersionLabel";
import styles from "./AdminLayout.module.css";
import { AdminSidebar } from "./AdminSidebar";
import { AdminTopBar } from "./AdminTopBar";
import { IdleLogout } from "./IdleLogout";

/** Stands around every page of the back office, for as long as staff are in it. */
export function AdminLayout({ children }: { children: ReactNode }) {
  const { t } = useTranslation("adminCommon");
  const showVersionNumber = useFeatureFlag("showVersionNumber");
  const { key } = useLocation();
  // On narrow windows the menu opens over the page.
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  useEffect(() => setIsMenuOpen(false), [key]);

  return (
    <div className={styles.layout}>
      <div className={styles.sidebar} data-open={isMenuOpen || undefined}>
        <AdminSidebar />
      </div>
      <div className={styles.column}>
        <header className={styles.bar}>
          <IconButton
            label={t("menu.title")}
            icon={<MenuIcon />}
            className={styles.menuButton}
            aria-expanded={isMenuOpen}
            onClick={() => setIsMenuOpen(!isMenuOpen)}
          />
          <AdminTopBar />
        </header>
        {buildConfig.idleTimer.delayInMinutes > 0 && (
          <IdleLogout delayInMinutes={buildConfig.idleTimer.delayInMinutes} />
        )}
        <main className={styles.page}>{children}</main>
      </div>
      <ToastContainer />
      {showVersionNumber && <VersionLabel />}
    </div>
  );
}
