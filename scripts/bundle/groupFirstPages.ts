import type { Rolldown } from "vite";
import {
  gallery,
  graphqlClient,
  homeScreen,
  loginScreen,
  patientApp,
  patientShell,
  source,
  start,
} from "./firstPages.ts";

/**
 * Our modules that the sign-in page and the patient's home need, in few files. By itself the bundler makes one for each
 * set of pages that share a module: dozens of tiny ones, each with headers, a round trip, and work for the browser.
 */
export function groupFirstPages(): Rolldown.CodeSplittingGroup[] {
  let pages: ReturnType<typeof findPages> | undefined;
  return [
    { name: "start", test: start, priority: 3 },
    { name: "graphql", test: graphqlClient, priority: 2 },
    {
      debugName: "first pages",
      test: (id) => id.startsWith(source),
      name: (id, context) => {
        pages ??= findPages(context);
        if (pages.signIn.has(id)) return pages.home.has(id) ? "patient" : "sign-in";
        return pages.home.has(id) && !pages.elsewhere.has(id) ? "home" : null;
      },
      priority: 1,
      // These would come along for every page that uses any part of them.
      includeDependenciesRecursively: false,
    },
  ];
}

/** Which modules a page loads at once. What stands in a group needs only its own group and those of more pages. */
function findPages(context: Rolldown.ChunkingContext) {
  const getImports = (id: string) => context.getModuleInfo(id)?.importedIds ?? [];
  return {
    signIn: findModules([patientApp, loginScreen], getImports),
    home: findModules([patientApp, patientShell, homeScreen], getImports),
    /** Pages that do without the patient's shell must not load it for a small part. */
    elsewhere: findModules([start], (id) =>
      [...getImports(id), ...(context.getModuleInfo(id)?.dynamicallyImportedIds ?? [])].filter(
        (other) => other !== patientShell && other !== gallery,
      ),
    ),
  };
}

function findModules(entries: string[], getImports: (id: string) => readonly string[]) {
  const found = new Set(entries);
  // A set hands out what is added while it is walked through.
  for (const id of found) for (const other of getImports(id)) found.add(other);
  return found;
}
