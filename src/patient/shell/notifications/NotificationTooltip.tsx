/*
 * Shows one notice at a time, in the reader's language, once the page has been still for a while.
 * On a wide screen it is drawn inside the menu entry of its scope; otherwise it stays where it is
 * rendered, and the tab's measured position reaches the stylesheet as two CSS variables.
 * Visibility is worked out first, then passed through a timer, and the notice is drawn when both
 * agree and its text is well formed.
 */
import { type CSSProperties, useEffect, useEffectEvent, useState } from "react";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { reportMessage } from "@/core/errorReporting/reportMessage";
import { useLanguage } from "@/core/translation/useLanguage";
import { isRecord, isText, tryCheck } from "@/core/utilities/checks";
import { CloseButton } from "@/kit/buttons/CloseButton";
import { TextButton } from "@/kit/buttons/TextButton";
import { usePageContext } from "@/kit/page/PageContext";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import styles from "./NotificationTooltip.module.css";
import type { ActiveNotification, ScopeAnchors } from "./useTopNotification";

interface NotificationTooltipProps {
  notification: ActiveNotification;
  notificationScopeRefs: ScopeAnchors;
  handleDismiss: () => void;
}

const bilingualText = isRecord({ en: isText, fr: isText });

/** A notice that points at the section it speaks of. */
export function NotificationTooltip({ notification, notificationScopeRefs, handleDismiss }: NotificationTooltipProps) {
  const { t } = useTranslation("common");
  const language = useLanguage();
  const isDesktop = useIsDesktop();
  const { isChildPage, openedModalsCount } = usePageContext();
  // The text arrives unchecked. If it is not an object with `en` and `fr` strings, `text` is
  // missing, nothing is drawn and the fault is reported below.
  const { value: text, error } = tryCheck(bilingualText, notification.text);
  const isVisible = notification.notification_scope !== null && openedModalsCount === 0 && (isDesktop || !isChildPage);
  const isShown = useShownAfterSettling(isVisible, isDesktop);

  // An effect event sees the latest `error` without being a dependency, so a malformed text is
  // reported per notice and not at every render.
  const reportFault = useEffectEvent(() => {
    if (error) reportMessage(`Malformed notification text: ${error}`);
  });
  useEffect(() => reportFault(), [notification.id]);

  // A scope whose element is not drawn leaves this empty. The notice still appears then, but in
  // place and marked as having no anchor.
  const anchor = notification.notification_scope && notificationScopeRefs[notification.notification_scope];
  const position = useArrowPosition(isDesktop ? null : anchor);
  if (!isVisible || !isShown || !text) return null;

  const tooltip = (
    <div className={styles.tooltip} style={position} data-has-anchor={Boolean(anchor)} role="status">
      <span>{text[language]}</span>
      {isDesktop ? (
        <TextButton className={styles.closeText} onClick={handleDismiss}>
          {t("close")}
        </TextButton>
      ) : (
        <CloseButton onClick={handleDismiss} />
      )}
    </div>
  );
  // The menu makes room for it under the entry, so that it covers nothing of the page.
  return isDesktop && anchor ? createPortal(tooltip, anchor) : tooltip;
}

/** Waits until the page stands still: it is hidden at each change, and comes back at once if it was there before. */
function useShownAfterSettling(isVisible: boolean, isDesktop: boolean) {
  const [isShown, setIsShown] = useState(false);

  // `isShown` here is still the value of the last render, although the state has just been set to
  // false. A first appearance therefore waits 1000 ms, while a switch between narrow and wide with
  // the notice on screen waits 0 ms. After a modal that was open for over a second the wait is 0
  // ms too, because the timer has meanwhile set `isShown` again.
  const hide = useEffectEvent(() => {
    setIsShown(false);
    return { wasShown: isShown && isVisible };
  });
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), hide().wasShown ? 0 : 1000);
    return () => clearTimeout(timer);
  }, [isVisible, isDesktop]);

  return isShown;
}

/** Where the arrow meets the tab. */
function useArrowPosition(tab: HTMLElement | null | undefined) {
  // The value is never read: a changed size string forces a render, and that render measures the
  // tab again.
  const [, setSize] = useState("");

  useEffect(() => {
    const handleResize = () => setSize(`${window.innerWidth} ${window.innerHeight}`);
    window.addEventListener("resize", handleResize);
    return () => window.removeEventListener("resize", handleResize);
  }, []);

  const box = tab?.getBoundingClientRect();
  // Pixels within the window, with the middle of the tab as the horizontal point: a left edge at
  // 100 and a width of 50 give 125px. Without a tab there is no style at all.
  return box && ({ "--anchor-top": `${box.top}px`, "--anchor-left": `${box.left + box.width / 2}px` } as CSSProperties);
}
