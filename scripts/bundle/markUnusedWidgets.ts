import type { Plugin } from "vite";

/**
 * Lets the bundler leave out widgets of the phone framework that no page uses: its React package defines them all in one
 * file, without the marks that say that a definition alone does nothing.
 */
export function markUnusedWidgets(): Plugin {
  return {
    name: "mark-unused-widgets",
    apply: "build",
    transform: {
      filter: { id: /@ionic\/react\/dist\/index\.js$/ },
      handler: (code) => ({
        code: code
          .replace(
            /^class (\w+) (extends React\.\w+ \{[\s\S]*?^\})/gm,
            "const $1 = /*@__PURE__*/ (() => class $1 $2)();",
          )
          .replace(/= React\.(memo|createContext)\(/g, "= /*@__PURE__*/ React.$1("),
        map: null,
      }),
    },
  };
}
