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
