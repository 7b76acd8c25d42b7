import type { CapacitorUpdaterPlugin, LatestVersion } from "@capgo/capacitor-updater";
import { reportError } from "../errorReporting/reportError";
import { localStore } from "../storage/localStore";
import { sessionStore } from "../storage/sessionStore";

/** A newer version of the web application, for the phone shell to take without a store release. */
export interface UpdatePackage {
  hash: string;
  /** People cannot go on without it. */
  isMandatory: boolean;
  /** It was installed once, did not start, and the shell went back to the version before. */
  hasFailedBefore: boolean;
  source: LatestVersion & { url: string };
}

/** On resume: when the application next comes back from the background. On restart: when it is next started. */
type InstallMode = "immediately" | "onNextResume" | "onNextRestart";

export type UpdateService = ReturnType<typeof createUpdateService>;

type Updater = Pick<
  CapacitorUpdaterPlugin,
  | "notifyAppReady"
  | "getFailedUpdate"
  | "getNextBundle"
  | "getLatest"
  | "download"
  | "set"
  | "next"
  | "setMultiDelay"
  | "reload"
>;

const failedVersions = "failed-update-versions";
const startedPackage = "started-update-package";

/** Speaks to the updater of the phone shell, which checks each package against `publicKey` when it has one. */
export function createUpdateService(updater: Updater, publicKey: string) {
  const readFailedVersions = async () => {
    const known = localStore.read<string[]>(failedVersions) ?? [];
    // The updater tells of each failure once.
    const failure = await updater.getFailedUpdate();
    if (!failure) return known;
    localStore.write(failedVersions, [...known, failure.bundle.version]);
    return [...known, failure.bundle.version];
  };

  return {
    /** To be called at each start: else the shell takes this version for broken and goes back to the one before. */
    async confirmStart() {
      await updater.notifyAppReady();
      const waiting = await updater.getNextBundle();
      // A package that does not get through its start must not bring the next start, and the next.
      if (waiting?.status !== "pending" || sessionStore.read(startedPackage) === waiting.id) return;
      if ((await readFailedVersions()).includes(waiting.version)) return;
      sessionStore.write(startedPackage, waiting.id);
      await updater.reload();
    },

    /** The package that the channel of `deploymentKey` offers, unless this phone runs it or is about to. */
    async check(deploymentKey: string): Promise<UpdatePackage | undefined> {
      const latest = await updater.getLatest({ channel: deploymentKey });
      if (latest.kind || latest.error || !latest.url) return undefined;
      if ((await updater.getNextBundle())?.version === latest.version) return undefined;
      if (!publicKey || !latest.sessionKey || !latest.checksum) {
        reportError(new Error(`Update ${latest.version} is refused: nobody can tell who made it`));
        return undefined;
      }
      return {
        hash: latest.checksum,
        isMandatory: /\bmandatory\b/i.test(latest.comment ?? ""),
        hasFailedBefore: (await readFailedVersions()).includes(latest.version),
        source: { ...latest, url: latest.url },
      };
    },

    async install({ source }: UpdatePackage, mode: InstallMode) {
      const { url, version, sessionKey, checksum, manifest } = source;
      const { id } = await updater.download({ url, version, sessionKey, checksum, manifest });
      if (mode === "immediately") return updater.set({ id });
      // Otherwise the updater installs it as soon as the application goes to the background.
      if (mode === "onNextRestart") await updater.setMultiDelay({ delayConditions: [{ kind: "kill" }] });
      await updater.next({ id });
    },
  };
}
