import { once } from "node:events";
import { rm } from "node:fs/promises";
import { createServer as createProbe } from "node:net";
import { join } from "node:path";
import { createServer } from "vite";
import { defaultPorts, publicAddress } from "./ports";
import { demoPassword, demoPeople } from "./seed/demoPeople";
import { seedPharmacy } from "./seed/seedPharmacy";
import { sendLeadLink } from "./seed/sendLeadLink";
import { type RunningBackEnd, startBackEnd } from "./startBackEnd";

const root = join(import.meta.dirname, "..");
const folder = join(root, ".orpix/data");

/** Brings the whole pharmacy up for a person at this machine, and keeps it until Ctrl-C. */
export async function startPharmacy({ fresh }: { fresh: boolean }) {
  const closing: (() => Promise<unknown>)[] = [];
  const stop = async (exitCode: number) => {
    await Promise.allSettled(closing.map((close) => close()));
    process.exit(exitCode);
  };
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"] as const) process.once(signal, () => stop(0));

  try {
    // A pharmacy that is open already has its data in use: nobody else may touch them.
    await Promise.all(Object.values(defaultPorts).map(requireFreePort));
    if (fresh) await rm(folder, { recursive: true, force: true });
    const [backEnd, page] = await Promise.all([openBackEnd(), openPage()]);
    closing.push(backEnd.close, page.close);
  } catch (error) {
    console.error(explain(error));
    await stop(1);
  }
  printWelcome();
}

async function requireFreePort(port: number) {
  const probe = createProbe().listen(port, "127.0.0.1");
  await once(probe, "listening");
  probe.close();
  await once(probe, "close");
}

async function openBackEnd(): Promise<RunningBackEnd> {
  const backEnd = await startBackEnd({ folder });
  const people = await backEnd.database.query("select uid from patient limit 1");
  if (people.length === 0) await seedPharmacy(backEnd);
  sendLeadLink(backEnd);
  return backEnd;
}

async function openPage() {
  const server = await createServer({
    root,
    configFile: join(root, "vite.config.ts"),
    clearScreen: false,
  });
  await server.listen();
  return server;
}

function explain(error: unknown) {
  const { code, port, message } = error as NodeJS.ErrnoException & { port?: number };
  const taken = port ?? message?.match(/Port (\d+) is already in use/)?.[1];
  if (code === "EADDRINUSE" || taken) {
    return `Port ${taken} is taken by another program. Stop it (another "npm start", perhaps) and start again.`;
  }
  return error;
}

function printWelcome() {
  const people = Object.values(demoPeople).map((person) => `  ${person.email.padEnd(34)} ${person.purpose}`);
  console.log(`
Orpix is open: ${publicAddress("app")}

Sign in with the password ${demoPassword} as
${people.join("\n")}

E-mails and codes it sends: ${publicAddress("services")}/outbox
Data stays in .orpix/data ("npm start -- --fresh" begins anew). Ctrl-C stops everything.
`);
}
