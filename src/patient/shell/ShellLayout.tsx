/*
 * Frames the patient's pages and chooses the parts of the frame by screen width, by whether the
 * record has come and by whether its status is "DROP". The notification hook hands out one set of
 * anchors for each width; the menu or the tab bar writes its elements into its set, and the
 * tooltip reads them from there. Until the record comes a loader stands where the routes will be,
 * between menus that draw no marks yet.
 */
import { useMatch } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { Loader } from "@/kit/feedback/Loader";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { usePageContext } from "@/kit/page/PageContext";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import type { MyProfilePatient } from "../profile/useMyProfileQuery";
import { SupportLinks } from "../support/SupportLinks";
import { AdminModeBanner } from "./navigation/AdminModeBanner";
import { NavigationMenu } from "./navigation/NavigationMenu";
import { TabBar } from "./navigation/TabBar";
import { useTopNotification } from "./notifications/useTopNotification";
import { usePageIsIdle } from "./PageIsIdle";
import { PatientRoutes } from "./PatientRoutes";
import styles from "./ShellLayout.module.css";

const NotificationTooltip = lazyExtra(
  async () => (await import("./notifications/NotificationTooltip")).NotificationTooltip,
);

interface ShellLayoutProps {
  /** Undefined while the record is on its way: the frame stands already. */
  patient?: MyProfilePatient;
}

/** The page between the menus on a wide screen, over the tab bar on a phone. */
export function ShellLayout({ patient }: ShellLayoutProps) {
  // Crossing the breakpoint mounts one navigation and unmounts the other. The box of the pages
  // keeps its place among the children, so the open pages keep their state.
  const isDesktop = useIsDesktop();
  // Needed here for the phone only: on a wide screen NavigationMenu draws the banner itself.
  const { isParentSession } = useAuth();
  const { isChildPage, displayToolbarShadow } = usePageContext();
  const { topNotification, dismissTopNotification, notificationScopeRefs } = useTopNotification(!usePageIsIdle());
  // Must be the set of the navigation that is mounted now. On a child page on a phone the tab bar
  // is gone, and React has set its anchors back to null.
  const anchors = isDesktop ? notificationScopeRefs.desktop : notificationScopeRefs.mobile;
  // The page of this name is made of the same links.
  const isHelpPage = useMatch(useLocalizedRoutes().getRouteByName("messages").path) !== null;
  // The patient has left the pharmacy.
  const isStatusDrop = patient?.status === "DROP";

  // While patient is undefined isStatusDrop is false, so a phone may show the tab bar first and
  // lose it once the record says "DROP"; from then on the routes get the patient as reactivation.
  return (
    <div id="tabs" className={styles.shell}>
      {isDesktop && (
        <div id="app-menu" className={styles.menu}>
          <NavigationMenu
            isStatusDrop={isStatusDrop}
            hasMarks={Boolean(patient)}
            notificationScopeRefs={notificationScopeRefs.desktop}
          />
        </div>
      )}
      {!isDesktop && isParentSession && <AdminModeBanner />}
      <div className={styles.pages}>
        {patient ? (
          <PatientRoutes reactivation={isStatusDrop ? patient : undefined} />
        ) : (
          <div className={styles.sheet}>
            <Loader />
          </div>
        )}
      </div>
      {isDesktop && (
        <aside id="help-menu" className={styles.menu}>
          {!isHelpPage && <SupportLinks />}
        </aside>
      )}
      {!isDesktop && !isChildPage && !isStatusDrop && (
        <TabBar anchors={notificationScopeRefs.mobile} hasMarks={Boolean(patient)} hasShadow={displayToolbarShadow} />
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
