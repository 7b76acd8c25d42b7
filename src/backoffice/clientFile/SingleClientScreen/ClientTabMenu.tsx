import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { NavLink, useLocation } from "react-router-dom";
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
  const { hash, key } = useLocation();

  useEffect(() => {
    if (hash !== "#menu") return;
    menu.current?.scrollIntoView();
    // On the way back a browser would lead there again, and not to the row from which somebody left.
    const { pathname, search } = window.location;
    window.history.replaceState(window.history.state, "", pathname + search);
    // Each press puts it there, also that of the tab which is open.
  }, [hash, key]);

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
