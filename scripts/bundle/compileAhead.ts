import type { Plugin } from "vite";

/**
 * Lets the browser compile the files of the first pages beside the page, not each function when it is first called.
 * Browsers read the line only at the very top, so it comes last. Files of which most is never called do without it.
 */
export function compileAhead(): Plugin {
  return {
    name: "compile-ahead",
    apply: "build",
    generateBundle: {
      order: "post",
      handler: (_options, bundle) => {
        for (const file of Object.values(bundle)) {
          if (file.type === "chunk" && mostlyCalled.test(file.name)) {
            file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
          }
        }
      },
    },
  };
}

const mostlyCalled = /^(start|graphql|common|signed-in|login|quote|(home|staff)(-.+)?)$/;
