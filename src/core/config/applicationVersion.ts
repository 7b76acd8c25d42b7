/** The version that the application shows and that error reports carry. */
export const applicationVersion = { version: "3.3.1" };
