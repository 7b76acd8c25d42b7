/*
 * Puts a back end together in the order in which its parts need each other: first the stores, then
 * the doors that answer from them, then the workers that react to changes. All of them share one
 * BackEnd object, so a change to its behaviour or ports is seen everywhere. Closing goes the other
 * way round.
 */
import { join } from "node:path";
import type { BackEnd, Behaviour } from "./backEnd";
import { openDatabase } from "./database/openDatabase";
import { openSignal } from "./firebase/openSignal";
import { openSignIn } from "./firebase/openSignIn";
import { openStorage } from "./firebase/openStorage";
import { StoredFiles } from "./firebase/StoredFiles";
import { openFunctionsDoor } from "./functions/openFunctionsDoor";
import { openGraphqlDoor } from "./graphql/openGraphqlDoor";
import { defaultPorts, type Ports } from "./ports";
import { openOutbox } from "./services/openOutbox";
import { openServicesDoor } from "./services/openServicesDoor";
import { startWorkers } from "./services/startWorkers";
import { Traffic } from "./traffic";
import { isSessionOver } from "./verifySession";

interface BackEndOptions {
  ports?: Ports;
  /** Where data is kept over a restart; in memory without it. */
  folder?: string;
  /** A dump to begin with. */
  content?: Blob;
  /**
   * What is left out falls back to a delay of 3000 ms and the label 0.
   */
  behaviour?: Partial<Behaviour>;
}

export interface RunningBackEnd extends BackEnd {
  close: () => Promise<void>;
}

/** Opens every door of a deployment's back end on this machine. */
export async function startBackEnd(options: BackEndOptions = {}): Promise<RunningBackEnd> {
  const { folder } = options;
  // A copy, so a port number written into it changes neither defaultPorts nor the caller's object.
  const ports = { ...(options.ports ?? defaultPorts) };
  const traffic = new Traffic();
  const files = new StoredFiles(folder && join(folder, "files"));
  const [{ database, signIn }] = await Promise.all([openStores({ ...options, ports, traffic }), files.open()]);
  const backEnd: BackEnd = {
    ports,
    database,
    signIn,
    files,
    outbox: openOutbox(),
    traffic,
    behaviour: { delay: 3000, insuranceCardLabel: 0, ...options.behaviour },
  };
  const doors = await Promise.all([
    openGraphqlDoor(backEnd),
    openFunctionsDoor(backEnd),
    openSignal(backEnd),
    openStorage(backEnd),
    openServicesDoor(backEnd),
  ]);
  const stopWorkers = startWorkers(backEnd);
  return {
    ...backEnd,
    // Workers stop first so that no timer starts new work, then the doors so that no request still
    // comes in, and only then the stores that both were using.
    close: async () => {
      stopWorkers();
      await Promise.all(doors.map((door) => door.close()));
      await Promise.all([signIn.close(), database.close(), files.close()]);
    },
  };
}

/** Opens the database and the users who can sign in, which begin with each other. */
export async function openStores({
  folder,
  content,
  ports,
  traffic,
}: Pick<BackEndOptions, "folder" | "content"> & Pick<BackEnd, "ports" | "traffic">) {
  // Kept as a promise because each side needs the other: sign-in is opened at the same time, yet
  // has to ask the database about sessions.
  const opening = openDatabase({ folder: folder && join(folder, "database"), content });
  const [database, signIn] = await Promise.all([
    opening,
    openSignIn({
      ports,
      traffic,
      folder: folder && join(folder, "sign-in"),
      // Waits for the database if a question comes before it is open; later the same promise
      // answers at once.
      isSessionOver: async (session) => isSessionOver(await opening, session),
    }),
  ]);
  return { database, signIn };
}
