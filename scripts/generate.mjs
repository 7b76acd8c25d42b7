/*
 * Hashes the paths and contents of the sources and compares the result with the stamp of the last
 * run without faults. The TypeScript loader and the generator are loaded only when the two differ
 * or an output is missing. The generator gets the texts already read and writes the new stamp
 * itself, so a run with a fault is repeated next time.
 */
import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join, sep } from "node:path";

/**
 * `npm run generate`: makes what is generated from the dictionary, the documents and the texts, in a moment when nothing
 * changed.
 */
const root = join(import.meta.dirname, "..");
const stampPath = join(root, "src/schema/generated/stamp.json");

const paths = listFiles("src").concat(listFiles("scripts/generate"), "package-lock.json");
/**
 * Sorted, because the order in which folders are listed would otherwise change the hash.
 */
const sources = new Map(paths.filter(isSource).sort().flatMap(readSource));
const hash = createHash("sha1");
for (const [path, text] of sources) hash.update(path).update(text);
const stamp = hash.digest("hex");
if (!isCurrent(stamp)) {
  const { register } = await import("tsx/esm/api");
  register();
  const { generate } = await import("./generate/generate.ts");
  if (!(await generate({ root, sources, stamp, stampPath }))) process.exitCode = 1;
}

function listFiles(folder) {
  return readdirSync(join(root, folder), { recursive: true }).map((name) => `${folder}/${name.split(sep).join("/")}`);
}

function readSource(path) {
  try {
    return [[path, readFileSync(join(root, path), "utf8")]];
  } catch (error) {
    // Somebody has just deleted or moved it.
    if (error.code === "ENOENT") return [];
    throw error;
  }
}

/**
 * The generated schema is a .graphql file as well; counted as a source, it would change the hash
 * that it was made under.
 */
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
