import type { Plugin, Rolldown } from "vite";
import { type RouteDefinition, routeDefinitions } from "../../src/core/routes/routeDefinitions.ts";
import { codePage, findUser, firstPages, graphqlClient, nextStep } from "./firstPages.ts";

/**
 * Lets the browser fetch the page behind an address together with the application's start. Otherwise it learns of each
 * part only once the one before has run. Before all of it runs what asks the sign-in service who is here, so the pages of
 * people who are signed in come right after that.
 */
export function preloadFirstPage(): Plugin {
  return {
    name: "preload-first-page",
    apply: "build",
    transformIndexHtml: {
      order: "post",
      handler: (html, { bundle, chunk: entry }) => {
        if (!bundle || !entry) return;
        const atStart = findFiles([entry], bundle);
        const findChunks = (modules: string[]) =>
          Object.values(bundle).filter(
            (file): file is Rolldown.OutputChunk =>
              file.type === "chunk" && modules.some((module) => file.moduleIds.includes(module)),
          );
        const filesOf = (modules: string[]) =>
          [...findFiles(findChunks(modules), bundle)].filter((file) => !atStart.has(file));
        const userFile = findChunks([findUser])[0]?.fileName;
        const pages = [
          [addressPattern(({ name }) => name === "login"), filesOf(firstPages.login)],
          [addressPattern(({ name }) => name === "price-quote"), filesOf(firstPages.quote)],
          [addressPattern(({ name }) => name === "admin"), filesOf([...firstPages.staff, graphqlClient]), userFile],
          [addressPattern((route) => !!route.enableShell), filesOf([...firstPages.home, graphqlClient]), userFile],
          [addressPattern(({ name }) => name === "verification"), filesOf([...codePage, graphqlClient]), userFile],
          [
            addressPattern(({ name }) => name === "redirection"),
            filesOf([...firstPages.home, graphqlClient, nextStep]),
            userFile,
          ],
        ];
        // Before the style sheet, for which it would wait.
        const script = `<script>(${preload})(${JSON.stringify(pages)})</script>`;
        return {
          html: html.replace(/(?=<script type="module")/, () => script),
          // What proves that the application is the real one needs a body to draw into.
          tags: [
            {
              tag: "script",
              attrs: { type: "module", async: true, crossorigin: true, src: `/${userFile}` },
              injectTo: "body-prepend",
            },
          ],
        };
      },
    },
  };
}

/** Runs in the page, before anything else is there. `src/kit/late/prefetchPage.ts` uses what it leaves behind. */
const preload = `pages => {
  const getPage = path => pages.find(([pattern]) => RegExp(pattern).test(path)) ?? [];
  const getFiles = path => getPage(path)[1] ?? [];
  const add = file => {
    const kind = file.endsWith(".css") ? { rel: "preload", as: "style" } : { rel: "modulepreload" };
    const link = Object.assign(document.createElement("link"), kind, { crossOrigin: "", href: "/" + file });
    document.head.append(link);
    return link;
  };
  const addFiles = () => getFiles(location.pathname).forEach(add);
  const fileBefore = getPage(location.pathname)[2];
  if (fileBefore) add(fileBefore).onload = addFiles;
  else addFiles();
  window.getFilesOfPage = getFiles;
}`.replace(/\n\s*/g, " ");

/** Of these pages and all below them. */
function addressPattern(isWanted: (route: RouteDefinition) => boolean) {
  const paths = (routeDefinitions as readonly RouteDefinition[])
    .filter(isWanted)
    .flatMap(({ paths }) => Object.values(paths))
    .filter((path) => !path.includes(":"))
    .map(encodeURI);
  return `^(${paths.join("|")})(/|$)`;
}

/** The chunks with all that they import, and their styles. */
function findFiles(chunks: Rolldown.OutputChunk[], bundle: Rolldown.OutputBundle) {
  const found = new Set(chunks);
  for (const { imports } of found) {
    for (const name of imports) {
      const chunk = bundle[name];
      if (chunk?.type === "chunk") found.add(chunk);
    }
  }
  return new Set([...found].flatMap((chunk) => [chunk.fileName, ...(chunk.viteMetadata?.importedCss ?? [])]));
}
