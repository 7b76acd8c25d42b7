import type { ReactNode } from "react";

/**
 * Draws what a column gives. Columns are often made anew at each render: as elements of their own type their cells
 * would be taken down every time, and with them the focus and a text half typed.
 */
export function Rendered<Props>({ render, ...props }: Props & { render: (props: Props) => ReactNode }) {
  return render(props as Props);
}
