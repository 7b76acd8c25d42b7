import type { Rolldown } from "vite";
import { faces, findUser, firstPages, gallery, graphqlClient, source, start } from "./firstPages.ts";

/**
 * Which modules of the first pages come in one file. By itself the bundler makes a file for each set of screens that share
 * something: dozens of tiny ones, each with headers, a round trip, and work for the browser. Later screens have them: when
 * such small files join, each screen loads what the others need.
 */
export function groupFirstPages(): Rolldown.CodeSplittingGroup[] {
  let getName: ReturnType<typeof nameGroups> | undefined;
  return [
    { name: "find-user", test: findUser, priority: 4 },
    { name: "start", test: start, priority: 3 },
    {
      name: "graphql",
      test: (id) => id === graphqlClient || /@apollo\/client\/react\/hooks\/use(Query|Mutation)\.js$/.test(id),
      priority: 2,
    },
    { name: "phone-framework", test: phoneFramework, priority: 2 },
    {
      debugName: "first pages",
      name: (id, context) => {
        getName ??= nameGroups(context);
        if (isFineGrained(id)) return getName(id);
        // Left alone, a package that one group uses would stand with the screen that asks for the group, and each of the
        // two files would need the other first.
        const names = new Set(
          context.getModuleInfo(id)?.importers.map((user) => isFineGrained(user) && getName?.(user)),
        );
        return (names.size === 1 && [...names][0]) || null;
      },
      priority: 1,
      // These would come along for every page that uses any part of them.
      includeDependenciesRecursively: false,
    },
  ];
}

const phoneFramework = /@ionic\/react(-router)?\/dist\/index\.js$/;

/** Our modules and those of the date library. Other packages have files that import more than a page uses. */
function isFineGrained(id: string) {
  return id.startsWith(source) || id.includes("/date-fns/");
}

/**
 * What one first page needs stands in its own file. What several share comes in three: exact ones for each set of pages
 * would spare each a few kilobytes, and cost it more files.
 */
function nameGroups(context: Rolldown.ChunkingContext) {
  const getImports = (id: string) => context.getModuleInfo(id)?.importedIds ?? [];
  const getAllImports = (id: string) => [
    ...getImports(id),
    ...(context.getModuleInfo(id)?.dynamicallyImportedIds ?? []),
  ];
  const pages = Object.entries(firstPages).map(([name, entries]) => ({
    name,
    modules: findModules(entries, getImports),
    // What is also used outside of the page's face stands apart: nobody else must load the face for a small part.
    outside: findModules([start], (id) =>
      getAllImports(id).filter((other) => other !== faces[name] && other !== gallery),
    ),
  }));

  return (id: string) => {
    const users = pages.filter(({ modules }) => modules.has(id));
    const [page] = users;
    if (!page) return null;
    if (users.length > 1) return nameShared(users.map(({ name }) => name));
    const isShared = page.name in faces && page.outside.has(id);
    const isFramed = isShared && [...findModules([id], getImports)].some((other) => phoneFramework.test(other));
    return page.name + (isShared ? "-shared" : "") + (isFramed ? "-frames" : "");
  };
}

function nameShared(pages: string[]) {
  if (pages.includes("home")) return pages.includes("login") ? "common" : "signed-in";
  // The second brings the form library.
  return pages.includes("staff") ? "fields" : "forms";
}

function findModules(entries: readonly string[], getImports: (id: string) => readonly string[]) {
  const found = new Set(entries);
  // A set hands out what is added while it is walked through.
  for (const id of found) for (const other of getImports(id)) found.add(other);
  return found;
}
