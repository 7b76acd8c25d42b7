/*
 * Renders the toolbar of a child page, with a back button and an optional title. The button is the
 * framework's own, but where it leads is decided by `useGoBack` with the page's `backRoute`.
 */
import { IonBackButton, IonButtons, IonHeader, IonToolbar } from "@ionic/react";
import type { MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";
import { type BackRoute, useGoBack } from "./useGoBack";

export function ChildPageHeader({ title, backRoute }: { title?: string; backRoute: BackRoute }) {
  const { t } = useTranslation("common");
  const goBack = useGoBack(backRoute);

  // Runs in the capture phase, on the parent of the button. Stopping the event there keeps it from
  // the button's own click handler, which would otherwise navigate as well, with "/" as its
  // fallback.
  const goOurWay = (event: MouseEvent) => {
    event.stopPropagation();
    goBack();
  };

  return (
    <IonHeader className={joinClasses("ion-no-border", styles.header)}>
      <IonToolbar className={joinClasses(styles.toolbar, styles.column)}>
        <IonButtons slot="start" onClickCapture={goOurWay}>
          {/* Without an address the framework hides the button. */}
          <IonBackButton className={styles.iconButton} defaultHref="/" text="" aria-label={t("back")} />
        </IonButtons>
        {title && <ToolbarTitle>{title}</ToolbarTitle>}
      </IonToolbar>
    </IonHeader>
  );
}
