/*
 * Draws the main line of a list row as the element that fits its `type`: a plain block, a button,
 * a label around an input, or a link. The text and the right-hand content are built once and
 * shared by most kinds, while the switch picks the element around them, its classes and where
 * `onClick` goes. Selection is held by the caller and only shown here.
 */
import type { ComponentProps, ReactNode } from "react";
import type { PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { Toggle } from "@/kit/fields/Toggle";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ListItemBody.module.css";

/** What a row is decides what else it takes. */
export type ListItemKind =
  | { type?: undefined }
  | { type: "radio-button"; selected?: boolean; onClick?: () => void }
  | { type: "checkbox"; selected?: boolean; disabled?: boolean; onClick?: () => void }
  | ToggleKind
  | { type: "localized-link"; to: RouteName; params?: PathParameters; onClick?: () => void }
  | { type: "external-link"; href: string; onClick?: () => void }
  | { type: "button"; onClick?: () => void; select?: boolean; disabled?: boolean };

/** The row's text is the label of the switch at its end. */
export type ToggleKind = { type: "toggle" } & Pick<
  ComponentProps<typeof Toggle>,
  "isOn" | "onChange" | "disabled" | "aria-label"
>;

/**
 * The rest that `ListItemBody` takes as `kind` is still a union, so each case of the switch sees
 * just the props of its own kind.
 */
type ListItemBodyProps = ListItemKind & {
  children?: ReactNode;
  rightContent?: ReactNode;
};

/** The line of a row with its text and what stands at its right: the part that is pressed. */
export function ListItemBody({ children, rightContent, ...kind }: ListItemBodyProps) {
  const line = (
    <>
      <span className={styles.text}>{children}</span>
      {rightContent && <span className={styles.right}>{rightContent}</span>}
    </>
  );

  switch (kind.type) {
    case undefined:
      return <div className={styles.body}>{line}</div>;
    case "radio-button":
      // `Boolean` turns a missing `selected` into "false"; with undefined the attribute would be
      // absent, and the button would no longer be announced as one that can be pressed in.
      return (
        <button
          type="button"
          aria-pressed={Boolean(kind.selected)}
          className={joinClasses(styles.body, styles.pressed, styles.radio)}
          onClick={kind.onClick}
        >
          {line}
        </button>
      );
    case "checkbox":
      // A press anywhere on the label reaches the input, so `onClick` hangs on the input's change.
      // On the label it would run twice, as the input's own click bubbles up. The right span is
      // drawn here even when it is empty.
      return (
        <label className={joinClasses(styles.body, styles.pressed, kind.disabled && styles.inert)}>
          <span className={styles.text}>{children}</span>
          <span className={styles.right}>{rightContent}</span>
          <input
            type="checkbox"
            className={styles.checkbox}
            checked={Boolean(kind.selected)}
            disabled={kind.disabled}
            onChange={kind.onClick}
          />
        </label>
      );
    case "toggle": {
      // Takes `type` out, so that the switch gets only its own props.
      const { type: _, ...toggle } = kind;
      return (
        // biome-ignore lint/a11y/noLabelWithoutControl: the switch is one.
        <label className={joinClasses(styles.body, toggle.disabled ? styles.off : styles.pressed)}>
          {line}
          <Toggle {...toggle} />
        </label>
      );
    }
    case "localized-link":
      return (
        <LocalizedLink
          to={kind.to}
          params={kind.params}
          className={joinClasses(styles.body, styles.pressed, styles.caret)}
          onClick={kind.onClick}
        >
          {line}
        </LocalizedLink>
      );
    case "external-link":
      return (
        <ExternalLink
          href={kind.href}
          className={joinClasses(styles.body, styles.pressed, styles.caret)}
          onClick={kind.onClick}
        >
          {line}
        </ExternalLink>
      );
    case "button":
      // `select` changes the class only; the press does the same either way.
      return (
        <button
          type="button"
          disabled={kind.disabled}
          className={joinClasses(styles.body, styles.pressed, kind.select ? styles.select : styles.caret)}
          onClick={kind.onClick}
        >
          {line}
        </button>
      );
    default:
      return null;
  }
}
