import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { ListItemBody, type ToggleKind } from "./ListItemBody";
import { ListItemContent, ListItemRow } from "./listItemParts";
import styles from "./specialListItems.module.css";

/** A quiet caption over the rows that follow. */
export function ListItemHeader({ icon, children }: { icon?: ReactNode; children?: ReactNode }) {
  return (
    <ListItemRow className={joinClasses(styles.neutral, styles.header)}>
      {icon}
      <span>{children}</span>
    </ListItemRow>
  );
}

interface ListItemActionProps {
  icon?: ReactNode;
  onClick?: () => void;
  children?: ReactNode;
}

/** A row that holds one action on the list. */
export function ListItemAction({ icon, onClick, children }: ListItemActionProps) {
  return (
    <ListItemRow className={styles.neutral}>
      <button type="button" className={joinClasses(styles.linkButton, styles.link)} onClick={onClick}>
        <span>{children}</span>
        {icon}
      </button>
    </ListItemRow>
  );
}

type ListItemStaticProps = ({ type?: undefined; disabled?: boolean } | ToggleKind) & {
  rightContent?: ReactNode;
  children?: ReactNode;
};

/** A row that leads nowhere, on a quiet ground. */
export function ListItemStatic(body: ListItemStaticProps) {
  return (
    <ListItemRow disabled={body.disabled} className={styles.neutral}>
      <ListItemContent>
        <ListItemBody {...body} />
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
}

/** The link-styled button alone, for secondary areas. Without `onClick` it is a quiet line with its icon in front. */
export function ListItemLinkButton({ onClick, icon, children }: ListItemLinkButtonProps) {
  return (
    <button type="button" disabled={!onClick} className={joinClasses(styles.linkButton, styles.link)} onClick={onClick}>
      {!onClick && icon}
      <span>{children}</span>
      {onClick && icon}
    </button>
  );
}
