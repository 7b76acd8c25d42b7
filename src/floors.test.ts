import { readdirSync, readFileSync } from "node:fs";
import { join, posix } from "node:path";
import { expect, test } from "vitest";

const ground = ["domain", "kit", "core", "translations", "schema"];

/** The two faces from the top down. An import only goes down; what shares a line knows nothing of each other. */
const stairs = [
  [
    "app",
    "patient/PatientApp",
    "patient/shell",
    "patient/quotes",
    "patient/onboarding",
    "patient/home",
    "patient/orders",
    "patient/medication",
    "patient/delivery",
    "patient/account patient/support patient/consultations",
    "patient/profile",
    "patient/attribution",
    ...ground,
  ],
  [
    "app",
    "backoffice/BackOfficeApp",
    "backoffice/shell",
    "backoffice/search",
    "backoffice/consultations",
    "backoffice/clientFile backoffice/queues backoffice/reports",
    "backoffice/orders backoffice/documents",
    "backoffice/notes",
    "backoffice/clients backoffice/medication",
    ...ground,
  ],
].map((lines) => lines.map((line) => line.split(" ")));

const isIn = (path: string, room: string) => path.startsWith(`${room}/`) || path.startsWith(`${room}.`);

function isAllowed(from: string, to: string) {
  return stairs.some((lines) => {
    const start = lines.findIndex((rooms) => rooms.some((room) => isIn(from, room)));
    const end = lines.findIndex((rooms) => rooms.some((room) => isIn(to, room)));
    return start >= 0 && (start < end || lines[start]?.some((room) => isIn(from, room) && isIn(to, room)));
  });
}

test("an import only goes down the floors", () => {
  const source = import.meta.dirname;
  const faults: string[] = [];
  for (const name of readdirSync(source, { recursive: true, encoding: "utf8" })) {
    const path = name.replaceAll("\\", "/");
    if (!/\.tsx?$/.test(path) || path === "floors.test.ts") continue;
    for (const [, address = ""] of readFileSync(join(source, name), "utf8").matchAll(
      /(?:from |import\(|import )["'](.+?)["']/g,
    )) {
      // Tests may look at the stand-ins; the application doesn't know them.
      const isOutside = address.startsWith("~/local/") && !/\.(test|spec)\.tsx?$/.test(path);
      const target = address.startsWith("@/") ? address.slice(2) : posix.join(posix.dirname(path), address);
      const isInside = address.startsWith("@/") || (address.startsWith(".") && !target.startsWith(".."));
      if (isOutside || (isInside && !isAllowed(path, `${target}.`))) faults.push(`${path} imports ${address}`);
    }
  }
  expect(faults).toEqual([]);
});
