import type { ReactNode } from "react";
import type { PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { ListItemBody } from "./ListItemBody";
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

/** What a row is decides what else it takes. */
export type ListItemKind =
  | { type?: undefined }
  | { type: "radio-button"; selected?: boolean; onClick?: () => void }
  | { type: "checkbox"; selected?: boolean; disabled?: boolean; onClick?: () => void }
  | { type: "localized-link"; to: RouteName; params?: PathParameters; onClick?: () => void }
  | { type: "external-link"; href: string; onClick?: () => void }
  | { type: "button"; onClick?: () => void; select?: boolean; disabled?: boolean };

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
