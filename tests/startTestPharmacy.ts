import { readFile } from "node:fs/promises";
import { openAppDoor } from "~/local/appDoor";
import { defaultPorts, type Ports } from "~/local/ports";
import { type RunningBackEnd, startBackEnd } from "~/local/startBackEnd";
import { findBrowser } from "./browser";
import { seedFile, testBuild } from "./places";

const doors = Object.keys(defaultPorts) as (keyof Ports)[];

async function readSeeds() {
  return new Blob([await readFile(seedFile)]);
}

/** The finished application and a seeded back end of its own, on free ports. */
export async function startTestPharmacy(): Promise<RunningBackEnd> {
  const ports = Object.fromEntries(doors.map((door) => [door, 0])) as unknown as Ports;
  const pharmacy = await startBackEnd({ ports, content: await readSeeds(), behaviour: { delay: 0 } });
  const app = await openAppDoor(testBuild, 0);
  pharmacy.ports.app = app.port;
  return {
    ...pharmacy,
    close: async () => {
      await Promise.all([app.close(), pharmacy.close()]);
    },
  };
}

/** How to start a browser that finds this pharmacy under the fixed local addresses of the build. */
export async function browserFor(pharmacy: RunningBackEnd) {
  const browser = await findBrowser();
  const rules = doors.map((door) => `MAP localhost:${defaultPorts[door]} 127.0.0.1:${pharmacy.ports[door]}`);
  return { ...browser, args: [...browser.args, `--host-resolver-rules=${rules.join(",")}`] };
}
