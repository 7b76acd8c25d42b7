import { type ComponentType, useEffect } from "react";
import { localStore } from "@/core/storage/localStore";
import { Loader } from "@/kit/feedback/Loader";
import { LateCode } from "./LateCode";
import { useLateCode } from "./useLateCode";

const entry = "page-has-been-force-refreshed";
const isForcedRefresh = localStore.read(entry) === true;

/** A component that can be drawn before its code is there. */
export type LateComponent<Props extends object = object> = ComponentType<Props> & { code: LateCode };

interface Options {
  /** Loads it now, not at its first use: for the page behind the address, while it is still being found out who is signed in. */
  isNeededNow?: boolean;
}

/**
 * A page whose code loads at its first use. A bundle that a newer deployment has replaced no longer loads: the
 * application then starts anew at the page that is being opened, once; a second failure goes to the error boundary.
 * For what a page in use brings by itself there is `lazyExtra`, for modals `lazyModal`.
 */
export function lazyWithForceRefresh<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { isNeededNow = false }: Options = {},
): LateComponent<Props> {
  const code = new LateCode(load);
  // A failure is told to whoever draws it.
  if (isNeededNow) code.fetch().catch(() => {});

  function LatePage(props: Props) {
    const { value: Page, error } = useLateCode(code, () => fetchWithForceRefresh(code));

    // Also when its code was fetched ahead: from here on the next stale page may start the application anew.
    useEffect(() => {
      if (Page) localStore.write(entry, false);
    }, [Page]);

    if (error) throw error;
    return Page ? <Page {...props} /> : <Loader />;
  }
  return Object.assign(LatePage, { code });
}

export async function fetchWithForceRefresh<Page>(code: LateCode<Page>) {
  try {
    return await code.fetch();
  } catch (error) {
    await startAnewOnce();
    throw error;
  }
}

/** Comes back only if it would lead nowhere. */
export async function startAnewOnce() {
  // Without the server a reload would only lose the page.
  if (hasJustRefreshed() || !(await isServerThere())) return;
  localStore.write(entry, true);
  // Without storage the next page could not know, and would reload for ever.
  if (localStore.read(entry) !== true) return;
  window.location.reload();
  await new Promise(() => {});
}

/**
 * The entry alone does not tell: another bundle of this page may have loaded well and reset it. A page that stays open
 * for long may refresh itself again.
 */
function hasJustRefreshed() {
  return localStore.read(entry) === true || (isForcedRefresh && performance.now() < 60_000);
}

/** The browser only knows whether there is any network at all. */
async function isServerThere() {
  try {
    return (await fetch("/", { cache: "no-store" })).ok;
  } catch {
    return false;
  }
}
