/** The `ref` of what may appear where nobody looks, such as an error below a long field. */
export function scrollIntoSight(element: HTMLElement | null) {
  element?.scrollIntoView({ block: "center", behavior: "smooth" });
}
