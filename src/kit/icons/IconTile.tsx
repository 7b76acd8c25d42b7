import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { type TagType, tagTypeStyles } from "@/kit/theme/tagTypeStyles";
import styles from "./IconTile.module.css";

interface IconTileProps extends ComponentProps<"span"> {
  /** Tints the tile like a tag of that type. */
  type?: TagType;
}

/** The picture over a page's title, on a tinted square. */
export function IconTile({ type = "info", className, ...attributes }: IconTileProps) {
  return <span className={joinClasses(styles.tile, tagTypeStyles[type], className)} {...attributes} />;
}
