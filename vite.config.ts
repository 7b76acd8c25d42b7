import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vite";
import { publicAddress } from "./local/ports.ts";

/** Tells the sign-in library of a local build where the doors on this machine are. */
const localDoors: Plugin = {
  name: "local-doors",
  transformIndexHtml: () => [
    { tag: "script", attrs: { src: `${publicAddress("auth")}/page.js` }, injectTo: "head-prepend" },
  ],
};

export default defineConfig(({ mode }) => ({
  plugins: [react(), mode !== "production" && localDoors],
  envPrefix: "APP_",
  resolve: { tsconfigPaths: true },
  server: { host: "localhost", port: 3000, strictPort: true },
  build: {
    target: "es2022",
    rolldownOptions: {
      treeshake: {
        // The phone framework's components carry no mark that lets a bundler drop the unused ones.
        moduleSideEffects: [{ test: /@ionic\/core\/components\/.*\.js$/, sideEffects: false }],
      },
    },
  },
}));
