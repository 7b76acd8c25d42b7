import { IonBackButton, IonButtons, IonHeader, IonToolbar } from "@ionic/react";
import type { MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { fillPath, type PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { joinClasses } from "@/kit/theme/joinClasses";
import { isLeavingPage } from "./isLeavingPage";
import styles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";

export type BackRoute = RouteName | { to: RouteName; params?: PathParameters };

function keepToOneWayBack(event: MouseEvent) {
  if (isLeavingPage()) event.stopPropagation();
}

export function ChildPageHeader({ title, backRoute }: { title?: string; backRoute: BackRoute }) {
  const { t } = useTranslation("common");
  const { getRouteByName } = useLocalizedRoutes();
  const backPath =
    typeof backRoute === "string"
      ? getRouteByName(backRoute).path
      : fillPath(getRouteByName(backRoute.to).path, backRoute.params);

  return (
    <IonHeader className={joinClasses("ion-no-border", styles.header)}>
      <IonToolbar className={styles.toolbar}>
        <IonButtons slot="start" onClickCapture={keepToOneWayBack}>
          <IonBackButton className={styles.iconButton} defaultHref={backPath || "/"} text="" aria-label={t("back")} />
        </IonButtons>
        {title && <ToolbarTitle>{title}</ToolbarTitle>}
      </IonToolbar>
    </IonHeader>
  );
}
