import { reportError } from "@/core/errorReporting/reportError";
import { useAuth } from "@/core/session/useAuth";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { useIsDesktop } from "@/kit/layout/breakpoints";
import { usePageContext } from "@/kit/page/PageContext";
import type { MyProfilePatient } from "../profile/useMyProfileQuery";
import { SupportLinks } from "../support/SupportLinks";
import { AdminModeBanner } from "./navigation/AdminModeBanner";
import { NavigationMenu } from "./navigation/NavigationMenu";
import { TabBar } from "./navigation/TabBar";
import { useTopNotification } from "./notifications/useTopNotification";
import { PatientRoutes } from "./PatientRoutes";
import styles from "./ShellLayout.module.css";

const NotificationTooltip = lazyExtra(
  async () => (await import("./notifications/NotificationTooltip")).NotificationTooltip,
);

interface ShellLayoutProps {
  patient: MyProfilePatient;
  /** The patient has left the pharmacy. */
  isStatusDrop: boolean;
}

/** The page between the menus on a wide screen, over the tab bar on a phone. */
export function ShellLayout({ patient, isStatusDrop }: ShellLayoutProps) {
  const isDesktop = useIsDesktop();
  const { isParentSession } = useAuth();
  const { isChildPage, displayToolbarShadow } = usePageContext();
  const { topNotification, dismissTopNotification, notificationScopeRefs } = useTopNotification();
  const anchors = isDesktop ? notificationScopeRefs.desktop : notificationScopeRefs.mobile;

  return (
    <div id="tabs" className={styles.shell}>
      {isDesktop && (
        <div id="app-menu" className={styles.menu}>
          <NavigationMenu isStatusDrop={isStatusDrop} notificationScopeRefs={notificationScopeRefs.desktop} />
        </div>
      )}
      {!isDesktop && isParentSession && <AdminModeBanner />}
      <div className={styles.pages}>
        <PatientRoutes reactivation={isStatusDrop ? patient : undefined} />
      </div>
      {isDesktop && (
        <aside id="help-menu" className={styles.menu}>
          <SupportLinks />
        </aside>
      )}
      {!isDesktop && !isChildPage && !isStatusDrop && (
        <TabBar anchors={notificationScopeRefs.mobile} hasShadow={displayToolbarShadow} />
      )}
      {topNotification && !isStatusDrop && (
        <NotificationTooltip
          notification={topNotification}
          notificationScopeRefs={anchors}
          handleDismiss={() => dismissTopNotification().catch(reportError)}
        />
      )}
    </div>
  );
}
