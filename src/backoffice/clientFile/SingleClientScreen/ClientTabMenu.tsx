import { useEffect, useEffectEvent, useRef } from "react";
import { useTranslation } from "react-i18next";
import { NavLink, useLocation, useNavigationType } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { TabLinkMenu } from "@/kit/navigation/TabMenu";
import styles from "./ClientTabMenu.module.css";
import type { clientTabPages } from "./clientTabPages";

interface ClientTabMenuProps {
  uid: string;
  tabs: typeof clientTabPages;
}

export function ClientTabMenu({ uid, tabs }: ClientTabMenuProps) {
  const { t } = useTranslation("adminClients");
  const { getRouteByName } = useLocalizedRoutes();
  const menu = useRef<HTMLDivElement>(null);
  const { hash, pathname } = useLocation();
  const navigationType = useNavigationType();
  const isShown = useRef(false);
  const scrollToMenu = useEffectEvent(() => {
    // Whoever goes back finds the page where they left it.
    if (navigationType !== "POP" || !isShown.current) menu.current?.scrollIntoView();
  });

  useEffect(() => {
    if (hash === "#menu") scrollToMenu();
    isShown.current = true;
  }, [hash, pathname]);

  return (
    <div ref={menu} id="menu" className={styles.menu}>
      <TabLinkMenu aria-label={t("title")}>
        {tabs.map(
          ({ name, route }) =>
            name && (
              <NavLink key={route} to={`${fillPath(getRouteByName(route).path, { uid })}#menu`}>
                {t(`menu.${name}`)}
              </NavLink>
            ),
        )}
      </TabLinkMenu>
    </div>
  );
}
