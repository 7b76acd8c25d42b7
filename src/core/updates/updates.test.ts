/*
 * Runs the update flows of both platforms against a fake updater and compares the exact order of
 * what happened. `startPhone` builds a real update service on that fake, and both the updater and
 * the callbacks write into one shared `steps` list. Reports of errors go to a second list,
 * `reports`. Storage and reports are renewed before each test, but phones started within one test
 * share them.
 */
import type { BundleInfo, LatestVersion } from "@capgo/capacitor-updater";
import { beforeEach, expect, test, vi } from "vitest";
import { connectReporter, type Reporter } from "../errorReporting/reporter";
import { createUpdateService } from "./createUpdateService";
import { installAfterAsking, installSilently } from "./installUpdates";

/**
 * Has a checksum and a session key, without which `check` refuses a package. There is no comment,
 * so it counts as optional.
 */
const signed: LatestVersion = { version: "2.0.0", url: "https://x/2.zip", checksum: "h2", sessionKey: "iv:key" };
/**
 * The word in the comment makes it mandatory; upper and lower case do not matter.
 */
const mandatory = { ...signed, comment: "Mandatory: closes a hole" };

/** A phone with version 1 and an updater whose every step is written down. */
function startPhone(latest: LatestVersion | Error, { publicKey = "key", download = async () => {} } = {}) {
  const steps: string[] = [];
  const bundle = (version: string) => ({ id: `id-${version}`, version, status: "pending" }) as BundleInfo;
  // State that a test may change between calls: the package set for later, and the one that failed
  // to start.
  const phone = { waiting: null as BundleInfo | null, failed: null as BundleInfo | null };
  const service = createUpdateService(
    {
      notifyAppReady: async () => ({ bundle: bundle("1.0.0") }),
      getLatest: async () => {
        if (latest instanceof Error) throw latest;
        return latest;
      },
      getNextBundle: async () => phone.waiting,
      getFailedUpdate: async () => {
        // Cleared on reading, so a failure is told once. The service has to remember it in storage
        // for later checks.
        const { failed } = phone;
        phone.failed = null;
        return failed && { bundle: failed };
      },
      download: async ({ version }) => {
        // Written down before the download is awaited, so a download that fails still leaves its
        // step.
        steps.push("download");
        await download();
        return bundle(version);
      },
      set: async () => void steps.push("run now"),
      next: async ({ id }) => {
        steps.push("run later");
        // From here on `getNextBundle` returns this package. The id "id-2.0.0" turns back into
        // version "2.0.0", so the id stays the same as that of the download.
        phone.waiting = bundle(id.replace("id-", ""));
        return phone.waiting;
      },
      setMultiDelay: async ({ delayConditions }) => void steps.push(`not before ${delayConditions[0]?.kind}`),
      reload: async () => void steps.push("restart"),
    },
    publicKey,
  );
  const options = {
    service,
    deploymentKey: "channel",
    // "cover" and "uncover" stand for the application being made to wait and being released.
    onInstalling: (isInstalling: boolean) => void steps.push(isInstalling ? "cover" : "uncover"),
  };
  return {
    phone,
    steps,
    service,
    onAndroid: (answer = true) =>
      installAfterAsking({
        ...options,
        // The answer applies to mandatory packages as well; only the written step differs.
        ask: async ({ isMandatory }) => {
          steps.push(isMandatory ? "tell" : "ask");
          return answer;
        },
      }),
    onIos: () => installSilently(options),
    failed: bundle("2.0.0"),
  };
}

let reports: string[];

beforeEach(async () => {
  reports = [];
  await connectReporter(async () => {
    const captureException = (error: Error) => reports.push(error.message);
    const captureMessage = (message: string) => reports.push(message);
    return { captureException, captureMessage } as unknown as Reporter;
  });
  const createStorage = () => {
    const entries = new Map<string, string>();
    return {
      getItem: (key: string) => entries.get(key) ?? null,
      setItem: (key: string, text: string) => entries.set(key, text),
    };
  };
  // Fresh storage for each test, or a version remembered as failed in one would be skipped in the
  // next.
  vi.stubGlobal("window", { localStorage: createStorage(), sessionStorage: createStorage() });
});

const broken = { download: () => Promise.reject(new Error("lost")) };
const refusal = "Update 2.0.0 is refused: nobody can tell who made it";

// Columns: name, what the updater offers, steps on Android, steps on iOS, expected reports of both
// together, and options for the phone. Android ends with "uncover" even when nothing is installed,
// because its `finally` surrounds the check too; iOS returns before its own. A refused package is
// reported twice, once per platform, whereas a failed check is reported by Android alone.
test.each<[string, LatestVersion | Error, string[], string[], string[]?, Parameters<typeof startPhone>[1]?]>([
  [
    "an optional package",
    signed,
    ["ask", "cover", "download", "run later", "uncover"],
    ["uncover", "download", "not before kill", "run later", "uncover"],
  ],
  [
    "a mandatory package",
    mandatory,
    ["tell", "cover", "download", "run now", "uncover"],
    ["cover", "download", "run now", "uncover"],
  ],
  ["nothing new", { version: "1.0.0", kind: "up_to_date", error: "no_new_version_available" }, ["uncover"], []],
  ["a package without signature", { ...signed, sessionKey: "" }, ["uncover"], [], [refusal, refusal]],
  ["a package that no key can check", signed, ["uncover"], [], [refusal, refusal], { publicKey: "" }],
  ["a failed check", new Error("offline"), ["uncover"], [], ["offline"]],
  [
    "a failed download",
    mandatory,
    ["tell", "cover", "download", "uncover"],
    ["cover", "download", "uncover"],
    ["lost", "Failed to install codepush remote package h2"],
    broken,
  ],
])("%s", async (_, latest, androidSteps, iosSteps, expectedReports = [], options = {}) => {
  const android = startPhone(latest, options);
  await android.onAndroid();
  expect(android.steps).toEqual(androidSteps);

  const ios = startPhone(latest, options);
  await ios.onIos();
  expect(ios.steps).toEqual(iosSteps);
  expect(reports).toEqual(expectedReports);
});

test("who ignores an optional package keeps the version they have", async () => {
  const { steps, onAndroid } = startPhone(signed);
  await onAndroid(false);
  // No "cover": the flow returns before it starts an installation, and only `finally` still runs.
  expect(steps).toEqual(["ask", "uncover"]);
});

test("a package that waits is not fetched again, and runs from the next start", async () => {
  const { steps, service, onIos } = startPhone(signed);
  await onIos();
  // Empties the list in place, since the fake updater holds on to this same array.
  steps.length = 0;
  await onIos();
  // The waiting version equals the latest one, so `check` returns nothing and iOS stops without a
  // step.
  expect(steps).toEqual([]);
  await service.confirmStart();
  // The package is pending and this session has not started it yet, so its id is noted and the
  // application reloads.
  expect(steps).toEqual(["restart"]);
  // It did not get through, and still waits.
  await service.confirmStart();
  expect(steps).toEqual(["restart"]);
});

test("a package that once failed to start is never tried again", async () => {
  const { phone, failed, steps, onAndroid, onIos } = startPhone(mandatory);
  phone.failed = failed;
  await onIos();
  // The updater no longer tells of the failure, so this round relies on the version kept in
  // storage.
  await onIos();
  await onAndroid();
  // The single step comes from Android's `finally`; both iOS rounds leave without one.
  expect(steps).toEqual(["uncover"]);
});
