/*
 * Starts the pharmacy in an order that keeps two runs off the same data: ports are claimed first,
 * data are removed only after that, then the back end and the page open side by side. The page's
 * port is held all the while and let go just before Vite listens. A signal or a failed start ends
 * in the same stop, which closes what has been opened so far as known and leaves the process.
 */
import { once } from "node:events";
import { createServer as createKeeper, type Server } from "node:net";
import { join } from "node:path";
import { createServer } from "vite";
import { getSchemaVersion } from "./database/openDatabase";
import { StoredFiles } from "./firebase/StoredFiles";
import { makeFolder } from "./folders";
import { defaultPorts, publicAddress } from "./ports";
import { isAboutData, prepareData, removeData } from "./savedData";
import { demoPassword, demoPeople } from "./seed/demoPeople";
import { seedPharmacy } from "./seed/seedPharmacy";
import { sendLeadLink } from "./seed/sendLeadLink";
import { openStores, type RunningBackEnd, startBackEnd } from "./startBackEnd";
import { Traffic } from "./traffic";

const root = join(import.meta.dirname, "..");
const data = join(root, ".orpix/data");

/** Brings the whole pharmacy up for a person at this machine, and keeps it until Ctrl-C. */
export async function startPharmacy({ fresh }: { fresh: boolean }) {
  const closing: (() => Promise<unknown>)[] = [];
  const stop = async (exitCode: number) => {
    // allSettled, so one part that fails to close doesn't keep the others from closing or the
    // process from ending.
    await Promise.allSettled(closing.map((close) => close()));
    process.exit(exitCode);
  };
  // Listens once per signal: a second Ctrl-C during a slow stop has its usual effect and ends the
  // process at once.
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.once(signal, () => stop(0));

  try {
    // A pharmacy that is open already has its data in use: nobody else may touch them. Of two that start at the same moment
    // one gets no further than here.
    const { app, ...others } = defaultPorts;
    const letPageIn = await takePort(app);
    // These are only tried and released again, since the back end needs them itself. The page's
    // port alone goes on standing for the whole run.
    for (const port of Object.values(others)) await (await takePort(port))();
    if (fresh) await removeData(data);
    const [backEnd, page] = await Promise.all([openBackEnd(), openPage(letPageIn)]);
    closing.push(backEnd.close, page.close);
  } catch (error) {
    console.error(explain(error));
    await stop(1);
  }
  printWelcome();
}

/** Keeps a port from others until the answer is called. */
async function takePort(port: number) {
  const keepers: Server[] = [];
  // A page that asks for "localhost" may come to either.
  for (const host of ["127.0.0.1", "::1"]) {
    const keeper = createKeeper().listen(port, host);
    try {
      await once(keeper, "listening");
      keepers.push(keeper);
    } catch (error) {
      // Other failures are passed over, such as a machine without IPv6, where "::1" can't be
      // listened on.
      if ((error as NodeJS.ErrnoException).code === "EADDRINUSE") throw error;
    }
  }
  // Done only when the ports are really free, so whoever waits for it can listen right after.
  return () => Promise.all(keepers.map((keeper) => once(keeper.close(), "close")));
}

async function openBackEnd(): Promise<RunningBackEnd> {
  const folder = await prepareData(data, getSchemaVersion());
  await makeFolder(folder, fillWithDemo);
  const backEnd = await startBackEnd({ folder });
  sendLeadLink(backEnd);
  return backEnd;
}

async function fillWithDemo(folder: string) {
  // The port 0 for sign-in keeps this short opening away from the usual one.
  const stores = await openStores({ folder, ports: { ...defaultPorts, auth: 0 }, traffic: new Traffic() });
  await seedPharmacy(stores);
  await new StoredFiles(join(folder, "files")).open();
  // The folder is opened again by startBackEnd afterwards, so nothing may still hold it.
  await Promise.all([stores.database.close(), stores.signIn.close()]);
}

async function openPage(letIn: () => Promise<unknown>) {
  const server = await createServer({
    root,
    configFile: join(root, "vite.config.ts"),
    clearScreen: false,
  });
  // Vite would otherwise find its port taken by this very process. Done after the configuration is
  // loaded, so the port is free for a moment only.
  await letIn();
  await server.listen();
  return server;
}

function explain(error: unknown) {
  if (isAboutData(error)) return error.message;
  const { code, errno, port, message } = error as NodeJS.ErrnoException & { port?: number };
  // The database has numbers of its own.
  if (code === "ENOSPC" || errno === 51) return "The disk is full. Make some room and start again.";
  // Node's error carries the port as a field, while Vite's has it only in its message: "Port 3000
  // is already in use" gives 3000.
  const taken = port ?? message?.match(/Port (\d+) is already in use/)?.[1];
  if (code === "EADDRINUSE" || taken) {
    return `Port ${taken} is taken by another program. Stop it (another "npm start", perhaps) and start again.`;
  }
  // What isn't known is returned whole, so its stack is printed too.
  return error;
}

function printWelcome() {
  // Called once for each answer, so everybody appears in exactly one of the two lists.
  const list = (hasPassword: boolean) =>
    Object.values(demoPeople)
      .filter((person) => "password" in person === hasPassword)
      .map(({ email, purpose }) => `  ${email.padEnd(34)} ${purpose}`)
      .join("\n");
  console.log(`
Orpix is open: ${publicAddress("app")}

Sign in with the password ${demoPassword} as
${list(true)}

or without a password as
${list(false)}

E-mails and codes it sends: ${publicAddress("services")}/outbox
Data stays in .orpix/data ("npm start -- --fresh" begins anew). Ctrl-C stops everything.
`);
}
