import type { ComponentProps } from "react";

/** A link to an outside page, in a new tab. */
export function ExternalLink({ children, ...attributes }: ComponentProps<"a">) {
  return (
    <a target="_blank" rel="noopener noreferrer" {...attributes}>
      {children}
    </a>
  );
}
