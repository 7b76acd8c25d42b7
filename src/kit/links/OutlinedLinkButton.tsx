import type { ReactNode } from "react";
import type { PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { ChevronRightIcon } from "../icons/pictures";
import { LocalizedLink } from "./LocalizedLink";
import styles from "./OutlinedLinkButton.module.css";

interface OutlinedLinkButtonProps {
  title: string;
  to: RouteName;
  params?: PathParameters;
  prefixIcon?: ReactNode;
  suffixIcon?: ReactNode;
}

/** A quiet link to another page, as wide as its words. */
export function OutlinedLinkButton({
  title,
  to,
  params,
  prefixIcon,
  suffixIcon = <ChevronRightIcon />,
}: OutlinedLinkButtonProps) {
  return (
    <LocalizedLink to={to} params={params} className={styles.link}>
      {prefixIcon}
      {title}
      {suffixIcon}
    </LocalizedLink>
  );
}
