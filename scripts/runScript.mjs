import { execFileSync, spawn } from "node:child_process";
import { join } from "node:path";

const root = join(import.meta.dirname, "..");

/** Runs a Node script of the project and fails with it. What it writes is shown, or kept for the caller, or both. */
export function runScript(path, args = [], { isShown = true, isKept = false } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, [join(root, path), ...args], {
      cwd: root,
      stdio: isKept ? ["ignore", "pipe", "pipe"] : "inherit",
    });
    const stop = () => child.kill();
    process.once("exit", stop);
    const output = [];
    const keep = (chunk) => {
      output.push(chunk);
      if (isShown) process.stdout.write(chunk);
    };
    child.stdout?.on("data", keep);
    child.stderr?.on("data", keep);
    child.on("error", reject);
    child.on("close", (code) => {
      process.off("exit", stop);
      const text = Buffer.concat(output).toString("utf8");
      if (code === 0) resolve(text);
      else reject(Object.assign(new Error(`${path} ended with ${code}`), { output: text }));
    });
  });
}

/** Runs npm or npx, and fails with it. */
export function runNpm(command, args) {
  // On Windows both are scripts that only a shell can start.
  execFileSync(command, args, { cwd: root, stdio: "inherit", shell: process.platform === "win32" });
}
