import styles from "./tagTypeStyles.module.css";

export type TagType = "danger" | "default" | "info" | "night" | "none" | "success" | "turquoise" | "warning";

/** The class with the colours of each type, for whatever colours itself like a tag. They win over other styling. */
export const tagTypeStyles = styles as Record<TagType, string>;
