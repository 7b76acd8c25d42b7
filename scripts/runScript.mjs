import { spawn } from "node:child_process";
import { join } from "node:path";

const root = join(import.meta.dirname, "..");

/** Runs a Node script of the project and fails with it. Its output is shown, or returned when `quiet`. */
export function runScript(path, args = [], { quiet = false, env = {} } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [join(root, path), ...args], {
      cwd: root,
      stdio: quiet ? ["ignore", "pipe", "pipe"] : "inherit",
      env: { ...process.env, ...env },
    });
    const stop = () => child.kill();
    process.once("exit", stop);
    const output = [];
    child.stdout?.on("data", (chunk) => output.push(chunk));
    child.stderr?.on("data", (chunk) => output.push(chunk));
    child.on("error", reject);
    child.on("close", (code) => {
      process.off("exit", stop);
      const text = Buffer.concat(output).toString("utf8");
      if (code === 0) resolve(text);
      else reject(Object.assign(new Error(`${path} ended with ${code}`), { output: text }));
    });
  });
}
