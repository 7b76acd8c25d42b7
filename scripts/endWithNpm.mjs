import { execFileSync } from "node:child_process";
import { readFileSync } from "node:fs";

/** Calls `stop` once the npm that started this process is gone. Killed by force, it tells nobody. */
export function endWithNpm(stop) {
  if (!process.env.npm_lifecycle_event || process.platform === "win32") return;
  const parent = describeProcess(process.ppid);
  // Most systems have a shell between the two.
  const npm = parent.name.endsWith("sh") ? parent.parentId : process.ppid;
  const timer = setInterval(() => {
    try {
      process.kill(npm, 0);
    } catch {
      clearInterval(timer);
      stop();
    }
  }, 1000);
  timer.unref();
}

function describeProcess(id) {
  if (process.platform === "linux") {
    const [, name, parentId] = readFileSync(`/proc/${id}/stat`, "utf8").match(/\((.*)\) \S (\d+)/s);
    return { name, parentId: Number(parentId) };
  }
  const [, parentId, name] = execFileSync("ps", ["-o", "ppid=,comm=", "-p", id], { encoding: "utf8" }).match(
    /(\d+) (.*)/,
  );
  return { name, parentId: Number(parentId) };
}
