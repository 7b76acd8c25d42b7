import type { ReactNode } from "react";
import { ListItemBody, type ListItemKind } from "./ListItemBody";
import { ListItemContent, ListItemIcon, ListItemRow, ListItemSecondaryContent } from "./listItemParts";

interface ListItemCommonProps {
  icon?: ReactNode;
  /** Spans: the main line, then quieter ones. */
  children?: ReactNode;
  /** At the right end of the row. */
  rightContent?: ReactNode;
  /** Under the row's content, below a dashed line. */
  secondaryContent?: ReactNode;
}

type ListItemProps = ListItemCommonProps & ListItemKind;

/** A row of a list: plain text, a choice, a link or a button. */
export function ListItem({ icon, secondaryContent, ...body }: ListItemProps) {
  return (
    <ListItemRow>
      {icon && <ListItemIcon hasSecondaryContent={Boolean(secondaryContent)}>{icon}</ListItemIcon>}
      <ListItemContent>
        <ListItemBody {...body} />
        {secondaryContent && <ListItemSecondaryContent>{secondaryContent}</ListItemSecondaryContent>}
      </ListItemContent>
    </ListItemRow>
  );
}
