/*
 * Draws one link for each main section, with its picture, its label and, if the caller allows
 * marks, its badge. Along the way it fills the caller's anchors with the picture of each section,
 * where notices can point.
 */
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { LocalizedIonLink } from "@/kit/links/LocalizedIonLink";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { ScopeAnchors } from "../notifications/useTopNotification";
import { sections } from "./sections";
import styles from "./TabBar.module.css";

interface TabBarProps {
  anchors: ScopeAnchors;
  /** Whether the sections show that something waits there. */
  hasMarks: boolean;
  hasShadow?: boolean;
}

/** The way between the main sections on a phone. */
export function TabBar({ anchors, hasMarks, hasShadow }: TabBarProps) {
  const { t } = useTranslation("common");
  // Reading the location draws the bar again at each change of address, which moves aria-current
  // to the section whose path the address contains.
  const { pathname } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();

  return (
    <nav className={joinClasses(styles.bar, hasShadow && styles.shadow)}>
      {sections.map(({ route, label, scope, Picture, Badge }) => (
        <LocalizedIonLink
          key={route}
          to={route}
          routerDirection="root"
          className={styles.tab}
          aria-current={pathname.includes(getRouteByName(route).path) ? "page" : undefined}
        >
          <span
            className={styles.picture}
            ref={(element) => {
              // The anchor is the picture with its badge, not the whole tab. When the bar is
              // unmounted React passes null, so readers must expect an empty anchor under a known
              // scope.
              anchors[scope] = element;
            }}
          >
            <Picture width={24} height={24} />
            {hasMarks && Badge && <Badge mobile />}
          </span>
          {t(`menu.links.${label}`)}
        </LocalizedIonLink>
      ))}
    </nav>
  );
}
