import type { Database } from "./database/database";
import type { StoredFiles } from "./firebase/StoredFiles";
import type { SignIn } from "./firebase/signIn";
import type { Ports } from "./ports";
import type { Outbox } from "./services/outbox";
import type { Traffic } from "./traffic";

/** What the doors of the local back end share. */
export interface BackEnd {
  ports: Ports;
  database: Database;
  signIn: SignIn;
  files: StoredFiles;
  outbox: Outbox;
  traffic: Traffic;
  behaviour: Behaviour;
}

/** How the stand-ins of outside services behave; tests and the demo set them apart. */
export interface Behaviour {
  /** Milliseconds after which carriers, fax provider and pharmacy system answer; 0 in tests. */
  delay: number;
  /** What the reading of an insurance card says: 0 valid, 1 turned, 2 invalid. */
  insuranceCardLabel: 0 | 1 | 2;
}
