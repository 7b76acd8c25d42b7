/*
 * Draws a `LocalizedLink` with an optional icon, the title and a chevron. `to` is a route's name
 * and no parameters are passed on, so it suits routes whose path needs none.
 */
import type { ReactNode } from "react";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { ChevronRightIcon } from "../icons/pictures";
import { LocalizedLink } from "./LocalizedLink";
import styles from "./OutlinedLinkButton.module.css";

interface OutlinedLinkButtonProps {
  title: string;
  to: RouteName;
  prefixIcon?: ReactNode;
}

/** A quiet link to another page, as wide as its words. */
export function OutlinedLinkButton({ title, to, prefixIcon }: OutlinedLinkButtonProps) {
  return (
    <LocalizedLink to={to} className={styles.link}>
      {prefixIcon}
      {title}
      <ChevronRightIcon />
    </LocalizedLink>
  );
}
