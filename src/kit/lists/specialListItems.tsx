import type { ComponentProps, CSSProperties, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { ListItemBody } from "./ListItemBody";
import { ListItemContent, ListItemRow } from "./listItemParts";
import styles from "./specialListItems.module.css";

interface RowProps {
  children?: ReactNode;
  className?: string;
  style?: CSSProperties;
}

/** A quiet caption over the rows that follow. */
export function ListItemHeader({ icon, children, className, style }: RowProps & { icon?: ReactNode }) {
  return (
    <ListItemRow className={joinClasses(styles.neutral, styles.header, className)} style={style}>
      {icon}
      <span>{children}</span>
    </ListItemRow>
  );
}

interface ListItemActionProps extends RowProps {
  icon?: ReactNode;
  onClick?: () => void;
}

/** A row that holds one action on the list. */
export function ListItemAction({ icon, onClick, children, className, style }: ListItemActionProps) {
  return (
    <ListItemRow className={joinClasses(styles.neutral, className)} style={style}>
      <button type="button" className={joinClasses(styles.linkButton, styles.link)} onClick={onClick}>
        <span>{children}</span>
        {icon}
      </button>
    </ListItemRow>
  );
}

interface ListItemStaticProps extends RowProps {
  /** For instance a toggle. */
  rightContent?: ReactNode;
  disabled?: boolean;
}

export function ListItemStatic({ rightContent, disabled, children, className, style }: ListItemStaticProps) {
  return (
    <ListItemRow disabled={disabled} className={joinClasses(styles.neutral, className)} style={style}>
      <ListItemContent>
        <ListItemBody rightContent={rightContent}>{children}</ListItemBody>
      </ListItemContent>
    </ListItemRow>
  );
}

/** A row without padding, for a notice or another box that fills it. */
export function ListItemFlush({ className, ...attributes }: ComponentProps<"li">) {
  return <ListItemRow className={joinClasses(styles.flush, className)} {...attributes} />;
}

interface ListItemLinkButtonProps {
  onClick?: () => void;
  icon?: ReactNode;
  children?: ReactNode;
  displayAsLink?: boolean;
}

/** The link-styled button alone, for secondary areas. Without `onClick` it is a quiet line with its icon in front. */
export function ListItemLinkButton({ onClick, icon, children, displayAsLink = true }: ListItemLinkButtonProps) {
  return (
    <button
      type="button"
      disabled={!onClick}
      className={joinClasses(styles.linkButton, displayAsLink && styles.link)}
      onClick={onClick}
    >
      {!onClick && icon}
      <span>{children}</span>
      {onClick && icon}
    </button>
  );
}
