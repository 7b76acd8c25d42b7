import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, watch } from "node:fs";
import { join, sep } from "node:path";
import { runScript } from "./runScript.mjs";

/**
 * `npm run generate`: makes what is generated from the dictionary, the documents and the texts, in a moment when nothing
 * changed. With `-- --watch` again after every change.
 */
const root = join(import.meta.dirname, "..");
const stampPath = join(root, "src/schema/generated/stamp.json");

if (process.argv.includes("--watch")) {
  let timer;
  let running = Promise.resolve();
  const run = () => {
    running = running.then(() => runScript("scripts/generate.mjs")).catch(() => {});
  };
  run();
  watch(join(root, "src"), { recursive: true }, (_, name) => {
    if (!name || !isSource(`src/${name.split(sep).join("/")}`)) return;
    clearTimeout(timer);
    timer = setTimeout(run, 50);
  });
} else {
  const sources = listFiles("src").concat(listFiles("scripts/generate"), "package-lock.json").filter(isSource).sort();
  const hash = createHash("sha1");
  for (const path of sources) hash.update(path).update(readFileSync(join(root, path)));
  const stamp = hash.digest("hex");
  if (!isCurrent(stamp)) {
    const { register } = await import("tsx/esm/api");
    register();
    const { generate } = await import("./generate/generate.ts");
    if (!(await generate({ root, sources, stamp, stampPath }))) process.exitCode = 1;
  }
}

function listFiles(folder) {
  return readdirSync(join(root, folder), { recursive: true }).map((name) => `${folder}/${name.split(sep).join("/")}`);
}

function isSource(path) {
  return path.endsWith(".graphql")
    ? !path.startsWith("src/schema/generated/")
    : /^(src\/schema\/(?!generated\/).+\.ts|src\/translations\/en\/.+\.json|scripts\/generate\/.+|package-lock\.json)$/.test(
        path,
      );
}

function isCurrent(stamp) {
  if (!existsSync(stampPath)) return false;
  const last = JSON.parse(readFileSync(stampPath, "utf8"));
  return last.stamp === stamp && last.outputs.every((path) => existsSync(join(root, path)));
}
