/**
 * A form takes its values once. Those of the cache may be from before the pharmacy, or the patient on another device,
 * changed the file.
 */
export const currentFile = { fetchPolicy: "network-only" } as const;
