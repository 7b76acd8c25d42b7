/** The doors of the pharmacy on one machine. The application's local settings name the same numbers. */
export const defaultPorts = {
  app: 3000,
  graphql: 8080,
  functions: 5001,
  auth: 9099,
  signal: 9000,
  storage: 9199,
  services: 8085,
};

export type Ports = typeof defaultPorts;

/**
 * What a page or an e-mail calls a door. Tests open the doors on other ports and map these addresses to them
 * inside the browser, so that one build of the application serves every run.
 */
export function publicAddress(door: keyof Ports) {
  return `http://localhost:${defaultPorts[door]}`;
}
