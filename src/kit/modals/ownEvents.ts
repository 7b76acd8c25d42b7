import type { SyntheticEvent } from "react";

const stop = (event: SyntheticEvent) => event.stopPropagation();

/**
 * For a window or a box drawn elsewhere in the document: without them a press inside would also press the table row that
 * it was opened from, and a form inside would send the form around its button.
 */
export const ownEvents = { onClick: stop, onKeyDown: stop, onSubmit: stop };
