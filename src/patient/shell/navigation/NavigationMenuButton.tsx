/*
 * Draws one menu entry, either as a link to a route or as a button that runs a callback, with the
 * same content and the same box around both.
 */
import type { ReactNode, Ref } from "react";
import { useLocation } from "react-router-dom";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { LocalizedIonLink } from "@/kit/links/LocalizedIonLink";
import styles from "./NavigationMenu.module.css";

type NavigationMenuButtonProps = {
  picture: ReactNode;
  /** Drawn over the entry. */
  notification?: ReactNode;
  /** Receives the box around the entry, where notices about the section find room under it. */
  anchorRef?: Ref<HTMLDivElement>;
  children?: ReactNode;
} & ({ type: "link"; routeName: RouteName } | { type: "button"; onClick: () => void });

/**
 * The fields that differ stay together in target, so that the check of target.type tells
 * TypeScript whether routeName or onClick is there.
 */
export function NavigationMenuButton({
  picture,
  notification,
  anchorRef,
  children,
  ...target
}: NavigationMenuButtonProps) {
  const { pathname } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();
  // A section stays marked on the pages below it: with a section path of "/orders", the address
  // "/orders/12" matches too. An entry that is a button is never marked.
  const isActive = target.type === "link" && pathname.includes(getRouteByName(target.routeName).path);
  const content = (
    <>
      {notification}
      {picture}
      {children}
    </>
  );

  return (
    <div ref={anchorRef}>
      {target.type === "button" ? (
        <button type="button" className={styles.entry} onClick={target.onClick}>
          {content}
        </button>
      ) : (
        <LocalizedIonLink
          to={target.routeName}
          routerDirection="root"
          className={styles.entry}
          aria-current={isActive ? "page" : undefined}
        >
          {content}
        </LocalizedIonLink>
      )}
    </div>
  );
}
