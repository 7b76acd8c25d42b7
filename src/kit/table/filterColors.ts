export type FilterColor = "TRANSPARENT" | "RED" | "YELLOW" | "GREEN" | "GREY" | "BLUE";

/**
 * The look of a filter's options: green for a reached milestone, yellow for what waits on somebody, red for a failure
 * or cancellation, grey for work in progress, transparent for neutral choices.
 */
export const FILTER_COLORS: Record<FilterColor, { background: string; checkbox: string; text: string }> = {
  TRANSPARENT: {
    background: "none",
    checkbox: "var(--orpix-color-night)",
    text: "var(--orpix-color-night)",
  },
  RED: {
    background: "var(--orpix-color-red-bg)",
    checkbox: "var(--orpix-color-red-medium)",
    text: "var(--orpix-color-red-text)",
  },
  YELLOW: {
    background: "var(--orpix-color-yellow-bg)",
    checkbox: "var(--orpix-color-yellow-medium)",
    text: "var(--orpix-color-yellow-text)",
  },
  GREEN: {
    background: "var(--orpix-color-green-bg)",
    checkbox: "var(--orpix-color-green-medium)",
    text: "var(--orpix-color-green-text)",
  },
  GREY: {
    background: "var(--orpix-color-neutral)",
    checkbox: "var(--orpix-color-night)",
    text: "var(--orpix-color-night)",
  },
  BLUE: {
    background: "var(--orpix-color-blue-bg)",
    checkbox: "var(--orpix-color-blue-text)",
    text: "var(--orpix-color-blue-text)",
  },
};
