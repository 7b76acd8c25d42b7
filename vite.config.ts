import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";
import { compileAhead } from "./scripts/bundle/compileAhead.ts";
import { groupFirstPages } from "./scripts/bundle/groupFirstPages.ts";
import { importDatesApart } from "./scripts/bundle/importDatesApart.ts";
import { markUnusedWidgets } from "./scripts/bundle/markUnusedWidgets.ts";
import { preloadFirstPage } from "./scripts/bundle/preloadFirstPage.ts";
import { retryLateImports } from "./scripts/bundle/retryLateImports.ts";
import { shortenTexts } from "./scripts/bundle/shortenTexts.ts";
import { generateOnChange } from "./scripts/generate/generateOnChange.ts";

export default defineConfig({
  plugins: [
    react(),
    generateOnChange(),
    importDatesApart(),
    markUnusedWidgets(),
    preloadFirstPage(),
    retryLateImports(),
    shortenTexts(),
    compileAhead(),
  ],
  envPrefix: "APP_",
  resolve: {
    tsconfigPaths: true,
    // The other one needs browsers of 2024.
    alias: [{ find: /^pdfjs-dist$/, replacement: "pdfjs-dist/legacy/build/pdf.mjs" }],
  },
  server: {
    host: "localhost",
    port: 3000,
    strictPort: true,
    // A run of the tests writes there, and would reload the page.
    watch: { ignored: ["**/.orpix/**"] },
    // What patients have sent and how people sign in lies there, for the back end alone. The others are usual.
    fs: { deny: ["**/.orpix/**", "**/.git/**", ".env", ".env.*", ".npmrc", "*.{crt,pem,key,p12,pfx,cer,der}"] },
    // Pages of other ports may be anybody's.
    cors: false,
  },
  build: {
    // The README names them.
    target: ["safari16.0", "ios16.0", "firefox121", "chrome120"],
    // tests/sizes.spec.ts weighs what a visit really loads.
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      checks: { bundlerTimings: false },
      output: {
        // The bundler names a shared file after all its users, and every page has a list of them.
        chunkFileNames: ({ name }) => `assets/${name.replace(/~.*/, "")}-[hash].js`,
        codeSplitting: { groups: groupFirstPages() },
        // Many servers don't know .mjs for a script, and browsers then refuse the PDF renderer's worker.
        assetFileNames: ({ names: [name = ""] }) =>
          `assets/[name]-[hash]${name.endsWith(".mjs") ? ".js" : "[extname]"}`,
      },
      treeshake: {
        // The phone framework's components carry no mark that lets a bundler drop the unused ones.
        moduleSideEffects: [{ test: /@ionic\/core\/components\/.*\.js$/, sideEffects: false }],
        manualPureFunctions: ["createReactComponent", "createForwardRef"],
      },
    },
  },
});
