import type { ReactNode } from "react";
import { Link, useLocation } from "react-router-dom";
import styles from "./SideMenu.module.css";

interface SideMenuProps {
  /** Names the menu to those who move from landmark to landmark. */
  label: string;
  /** Stays over the entries, for instance the logo. */
  head?: ReactNode;
  /** Stays under them. */
  foot?: ReactNode;
  /** `SideMenuLink`s and `SideMenuGroup`s. */
  children: ReactNode;
}

/** The menu beside every page. As high as its container; its entries scroll. */
export function SideMenu({ label, head, foot, children }: SideMenuProps) {
  return (
    <div className={styles.menu}>
      {head && <div className={styles.head}>{head}</div>}
      <nav aria-label={label} className={styles.entries}>
        {children}
      </nav>
      {foot && <div className={styles.foot}>{foot}</div>}
    </div>
  );
}

interface SideMenuGroupProps {
  title: string;
  icon?: ReactNode;
  children: ReactNode;
}

/** Entries under a title, which leads nowhere itself. */
export function SideMenuGroup({ title, icon, children }: SideMenuGroupProps) {
  return (
    <section aria-label={title}>
      <div className={styles.title}>
        <span className={styles.icon}>{icon}</span>
        {title}
      </div>
      {children}
    </section>
  );
}

interface SideMenuLinkProps {
  /** An address, with its query when it has one. */
  to: string;
  icon?: ReactNode;
  /** Left out: the link is the current one on its own path. */
  isActive?: boolean;
  /** At the right end, for instance a count. */
  rightContent?: ReactNode;
  children: ReactNode;
  /** Where the text alone says too little. */
  "aria-label"?: string;
}

export function SideMenuLink({
  to,
  icon,
  isActive,
  rightContent,
  children,
  "aria-label": ariaLabel,
}: SideMenuLinkProps) {
  const { pathname } = useLocation();
  const isInFront = pathname === to.split("?")[0];
  const isCurrent = isActive ?? isInFront;
  return (
    // Whoever looks for news in the list in front needs one step back, however often they have looked.
    <Link
      to={to}
      aria-label={ariaLabel}
      replace={isCurrent && isInFront}
      className={styles.entry}
      aria-current={isCurrent ? "page" : undefined}
    >
      <span className={styles.icon}>{icon}</span>
      <span className={styles.text}>{children}</span>
      {rightContent}
    </Link>
  );
}
