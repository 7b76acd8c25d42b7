import type { ReactNode } from "react";
import { ExternalLink } from "@/kit/links/ExternalLink";
import styles from "./consultationCells.module.css";

interface IconLinkProps {
  /** Names the link to those who don't know its picture, also as a tooltip. */
  label: string;
  icon: ReactNode;
  href: string;
}

/** A picture that leads to a page of another system. */
export function IconLink({ label, icon, href }: IconLinkProps) {
  return (
    <ExternalLink href={href} title={label} aria-label={label} className={styles.iconLink}>
      {icon}
    </ExternalLink>
  );
}
