/*
 * Draws the logo, the banner of a parent session and one button for each main section. The entries
 * come from the shared list of sections, with one of them swapped by a feature flag. While
 * drawing, each button hands its box back through the anchors object that the shell passes in,
 * which is how a notice finds the entry it belongs to.
 */
import { useTranslation } from "react-i18next";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { useAuth } from "@/core/session/useAuth";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { usePageContext } from "@/kit/page/PageContext";
import { joinClasses } from "@/kit/theme/joinClasses";
import { openChat } from "../../support/chat/openChat";
import type { ScopeAnchors } from "../notifications/useTopNotification";
import { AdminModeBanner } from "./AdminModeBanner";
import styles from "./NavigationMenu.module.css";
import { NavigationMenuButton } from "./NavigationMenuButton";
import { messagesSection, sections } from "./sections";

interface NavigationMenuProps {
  /** The patient has left the pharmacy: only the way back is open. */
  isStatusDrop: boolean;
  /** Whether the sections show that something waits there. */
  hasMarks: boolean;
  /**
   * Belongs to the caller and is written to here, one element under each scope. The scopes of the
   * entries must differ, or the later one would replace the earlier.
   */
  notificationScopeRefs: ScopeAnchors;
}

/** The way between the main sections on a wide screen. */
export function NavigationMenu({ isStatusDrop, hasMarks, notificationScopeRefs }: NavigationMenuProps) {
  const { t } = useTranslation("common");
  const { isParentSession } = useAuth();
  const { openedModalsCount } = usePageContext();
  const hasConsultations = useFeatureFlag("newFollowUpsFlow");
  // Swapped in place, so the order stays. Without the flag the entries are home, medication,
  // orders, messages, account, and the messages entry opens the chat instead of a page.
  const entries = sections.map((section) =>
    section.route === "follow-ups" && !hasConsultations ? messagesSection : section,
  );

  return (
    <>
      <WordLogo className={styles.logo} />
      {isParentSession && (
        <div className={styles.adminMode}>
          <AdminModeBanner />
        </div>
      )}
      {!isStatusDrop && (
        <nav className={joinClasses(styles.entries, openedModalsCount > 0 && styles.covered)}>
          {entries.map(({ route, label, scope, Picture, Badge }) => (
            <NavigationMenuButton
              key={route}
              {...(route === "messages" ? { type: "button", onClick: openChat } : { type: "link", routeName: route })}
              picture={<Picture width={24} height={24} />}
              notification={hasMarks && Badge && <Badge />}
              anchorRef={(element) => {
                // Writing to the object draws nothing again. The callback is new at each drawing,
                // so React calls the old one with null and then this one with the element.
                notificationScopeRefs[scope] = element;
              }}
            >
              {t(`menu.links.${label}`)}
            </NavigationMenuButton>
          ))}
        </nav>
      )}
    </>
  );
}
