import type { ComponentProps, MouseEvent } from "react";
import { RichText } from "@/kit/RichText";
import { FieldLabel } from "./FieldLabel";

interface ControlLabelProps extends ComponentProps<"label"> {
  /** The id of the control beside it. The control names this label in `aria-labelledby`. */
  htmlFor: string;
}

/**
 * The caption of a control in the same container; a text may hold markup. Pages left behind stay in the document, so
 * another control with the same id may stand before ours, and the browser by itself would find that one.
 */
export function ControlLabel({ children, ...attributes }: ControlLabelProps) {
  const focusOwnControl = (event: MouseEvent<HTMLLabelElement>) => {
    if ((event.target as Element).closest("a, button")) return;
    const selector = `[id="${CSS.escape(attributes.htmlFor)}"]`;
    const control = event.currentTarget.parentElement?.querySelector<HTMLElement>(selector);
    if (!control) return;
    event.preventDefault();
    control.focus();
  };

  return (
    <FieldLabel onClick={focusOwnControl} {...attributes}>
      {typeof children === "string" ? <RichText>{children}</RichText> : children}
    </FieldLabel>
  );
}
