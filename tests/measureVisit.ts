import type { CDPSession, Page } from "@playwright/test";

const counted = ["Script", "Stylesheet", "Font"];

export interface Visit {
  /** Kilobytes of script, style and fonts as they were sent. */
  kilobytes: number;
  /** Milliseconds until the page could be used. */
  milliseconds: number;
}

/** Opens a path in a new tab and adds up what came over the network until the page had what it needs. */
export async function measureVisit(
  page: Page,
  { path, usable }: { path: string; usable: string },
  prepare?: (session: CDPSession) => Promise<unknown>,
): Promise<Visit> {
  // The runner of scripts leaves calls of this helper in functions that go into the page.
  await page.addInitScript({ content: "globalThis.__name ??= (named) => named;" });
  await page.addInitScript(holdBackWhatComesLater);
  await page.addInitScript(watchFor, usable);
  const session = await page.context().newCDPSession(page);
  await session.send("Network.enable");
  await prepare?.(session);
  const types = new Map<string, string>();
  let bytes = 0;
  session.on("Network.responseReceived", ({ requestId, type }) => types.set(requestId, type));
  session.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    if (counted.includes(types.get(requestId) ?? "")) bytes += encodedDataLength;
  });
  await page.goto(path, { waitUntil: "commit" });
  const milliseconds = await page.waitForFunction(() => (window as MeasuredWindow).usableAfter, undefined, {
    timeout: 90_000,
  });
  await page.waitForLoadState("networkidle");
  await session.detach();
  return { kilobytes: Math.round(bytes / 1000), milliseconds: Math.round((await milliseconds.jsonValue())!) };
}

type MeasuredWindow = Window & { usableAfter?: number };

/** Takes the time inside the page: from outside one only looks now and then. */
function watchFor(selector: string) {
  const isShown = (element: Element) => element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  const look = () => {
    if ([...document.querySelectorAll(selector)].some(isShown)) {
      (window as MeasuredWindow).usableAfter = performance.now();
    } else {
      requestAnimationFrame(look);
    }
  };
  look();
}

/** The chat and the like wait seconds for the page to come to rest. On a busy machine they would still be counted. */
function holdBackWhatComesLater() {
  const { setTimeout } = window;
  const withoutLateOnes = (run: () => void, milliseconds = 0) =>
    milliseconds < 2500 ? setTimeout(run, milliseconds) : 0;
  Object.assign(window, { setTimeout: withoutLateOnes });
}
