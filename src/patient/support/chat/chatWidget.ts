declare global {
  interface Window {
    /** Read by the chat's script when it starts. */
    zESettings?: object;
  }
}

/** The help-desk chat's own commands. They do nothing while its script isn't there. */
export const chatWidget = {
  run: (command: string, value?: unknown) => {
    if (value === undefined) window.zE?.("webWidget", command);
    else window.zE?.("webWidget", command, value);
  },
  on: (event: string, listener: (details?: { action?: string }) => void) => {
    window.zE?.("webWidget:on", event, listener);
  },
  get: (property: string) => window.zE?.("webWidget:get", property),
};
