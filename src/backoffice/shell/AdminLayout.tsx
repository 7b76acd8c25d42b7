import { type ReactNode, useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { ToastContainer } from "@/kit/actions/ToastContainer";
import { IconButton } from "@/kit/buttons/IconButton";
import { MenuIcon } from "@/kit/icons/pictures";
import { VersionLabel } from "@/kit/layout/VersionLabel";
import { watchBackSteps } from "@/kit/modals/useBackSteps";
import { focusPlace } from "@/kit/navigation/focusPlace";
import { isWindowInFront } from "@/kit/navigation/isWindowInFront";
import styles from "./AdminLayout.module.css";
import { AdminSidebar } from "./AdminSidebar";
import { AdminTopBar } from "./AdminTopBar";
import { useCacheRelief } from "./useCacheRelief";

/** Stands around every page of the back office, for as long as staff are in it. */
export function AdminLayout({ children }: { children: ReactNode }) {
  const { t } = useTranslation("adminCommon");
  const { key, pathname } = useLocation();
  // On narrow windows the menu opens over the page.
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  useEffect(() => setIsMenuOpen(false), [key]);
  useEffect(watchBackSteps, []);
  const page = usePageFocus(pathname);
  useCacheRelief(pathname);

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
        <main ref={page} className={styles.page}>
          {children}
        </main>
      </div>
      <ToastContainer />
      <VersionLabel />
    </div>
  );
}

/** A new page begins at its top for the keyboard, not behind the menu. Its tabs have addresses, too, and keep the focus. */
function usePageFocus(pathname: string) {
  const page = useRef<HTMLElement>(null);
  const shown = useRef(pathname);

  // After a window that closes has given the focus back.
  useEffect(() => {
    if (shown.current === pathname) return;
    shown.current = pathname;
    if (!page.current!.contains(document.activeElement) && !isWindowInFront()) focusPlace(page.current!);
  }, [pathname]);

  return page;
}
