/*
 * Reads the source of the TypeScript files under this folder as plain text and checks what they
 * import. `listImports` walks the files and resolves each address. The first test holds every
 * import against `stairs` through `isAllowed`; the second turns the same imports into a graph of
 * folders and looks for circles. Both compare a list of offenders with an empty one, so a failure
 * names them.
 */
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

/**
 * The slash or dot ends the name: `kit` takes in `kit/RichText.` but not a folder `kitchen/`.
 */
const isIn = (path: string, room: string) => path.startsWith(`${room}/`) || path.startsWith(`${room}.`);

function isAllowed(from: string, to: string) {
  return stairs.some((lines) => {
    const start = lines.findIndex((rooms) => rooms.some((room) => isIn(from, room)));
    const end = lines.findIndex((rooms) => rooms.some((room) => isIn(to, room)));
    // One staircase must hold both ends, so neither face can import the other. `domain` may import
    // `kit`, which stands lower, but `kit` not `domain`. A target on no line gets -1 and is
    // refused.
    return start >= 0 && (start < end || lines[start]?.some((room) => isIn(from, room) && isIn(to, room)));
  });
}

/** What a file imports, by the names that it writes. */
function* listImports() {
  const source = import.meta.dirname;
  for (const name of readdirSync(source, { recursive: true, encoding: "utf8" })) {
    const path = name.replaceAll("\\", "/");
    if (!/\.tsx?$/.test(path) || path === "floors.test.ts") continue;
    for (const [, address = ""] of readFileSync(join(source, name), "utf8").matchAll(
      /(?:from |import\(|import )["'](.+?)["']/g,
    )) {
      const target = address.startsWith("@/") ? address.slice(2) : posix.join(posix.dirname(path), address);
      // Packages, and relative paths that climb out of this folder, get no target.
      const isInside = address.startsWith("@/") || (address.startsWith(".") && !target.startsWith(".."));
      yield { path, address, target: isInside ? target : undefined, isTest: /\.(test|spec)\.tsx?$/.test(path) };
    }
  }
}

test("an import only goes down the floors", () => {
  const faults: string[] = [];
  for (const { path, address, target, isTest } of listImports()) {
    // Tests may look at the stand-ins; the application doesn't know them.
    const isOutside = address.startsWith("~/local/") && !isTest;
    // The added dot stands in for the extension that imports leave out, so a target `app` still
    // matches the room `app`.
    if (isOutside || (target && !isAllowed(path, `${target}.`))) faults.push(`${path} imports ${address}`);
  }
  expect(faults).toEqual([]);
});

test("folders that lie side by side don't import in a circle", () => {
  const neighbours = new Map<string, Set<string>>();
  for (const { path, target, isTest } of listImports()) {
    if (!target || isTest) continue;
    const [from, to] = [posix.dirname(path).split("/"), posix.dirname(target).split("/")];
    // The first level where the two paths part. From `kit/actions` to `kit/saving` that is 1,
    // which links those two folders; from `kit/actions` to a file right in `kit` it is also 1, but
    // past the end of the shorter path, so it is skipped.
    const fork = from.findIndex((folder, level) => folder !== to[level]);
    // A folder and what lies in it are one.
    if (fork < 0 || fork >= to.length) continue;
    const [start, end] = [from, to].map((folders) => folders.slice(0, fork + 1).join("/")) as [string, string];
    neighbours.set(start, (neighbours.get(start) ?? new Set()).add(end));
  }
  // `start` is not in `seen` at first, so it turns up there only if some path leads back to it.
  const reach = (start: string, seen = new Set<string>()) => {
    for (const next of neighbours.get(start) ?? []) if (!seen.has(next)) reach(next, seen.add(next));
    return seen;
  };
  expect([...neighbours.keys()].filter((folder) => reach(folder).has(folder))).toEqual([]);
});
