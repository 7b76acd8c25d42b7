import type { ReactNode, Ref } from "react";
import { useLocation } from "react-router-dom";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { LocalizedIonLink } from "./LocalizedIonLink";
import styles from "./NavigationMenu.module.css";

type NavigationMenuButtonProps = {
  picture: ReactNode;
  /** Drawn over the entry. */
  notification?: ReactNode;
  anchorRef?: Ref<HTMLElement>;
  children?: ReactNode;
} & ({ type: "link"; routeName: RouteName } | { type: "button"; onClick: () => void });

export function NavigationMenuButton({
  picture,
  notification,
  anchorRef,
  children,
  ...target
}: NavigationMenuButtonProps) {
  const { pathname } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();
  const content = (
    <>
      {notification}
      {picture}
      {children}
    </>
  );

  if (target.type === "button") {
    return (
      <button type="button" className={styles.entry} ref={anchorRef as Ref<HTMLButtonElement>} onClick={target.onClick}>
        {content}
      </button>
    );
  }
  const isActive = pathname.includes(getRouteByName(target.routeName).path);
  return (
    <LocalizedIonLink
      to={target.routeName}
      routerDirection="root"
      className={styles.entry}
      aria-current={isActive ? "page" : undefined}
      ref={anchorRef as Ref<HTMLAnchorElement>}
    >
      {content}
    </LocalizedIonLink>
  );
}
