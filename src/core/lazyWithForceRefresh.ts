import { type ComponentType, createElement, lazy, useState } from "react";
import { localStore } from "./storage/localStore";

const entry = "page-has-been-force-refreshed";
const isForcedRefresh = localStore.read(entry) === true;

interface Options {
  /**
   * Loads it now, not at its first use: for the page behind the address, while it is still being found out who is signed
   * in. What is there when it is first drawn also spares the sign of loading, which once shown stays for a third of a
   * second.
   */
  isNeededNow?: boolean;
  /** Fetches its code once the first page has settled: for pages that are one press away. */
  isNeededSoon?: boolean;
}

const timeToSettle = 3000;

/**
 * A component whose code loads at its first use. A bundle that a newer deployment has replaced no longer loads: the
 * page then reloads itself once, and a second failure goes to the error boundary.
 */
export function lazyWithForceRefresh<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { isNeededNow = false, isNeededSoon = false }: Options = {},
) {
  let loaded: ComponentType<Props> | undefined;
  const loadOrRefresh = async () => {
    loaded = await loadWithForceRefresh(load);
    return { default: loaded };
  };
  const loading = isNeededNow ? loadOrRefresh() : undefined;
  // Told to whoever draws it.
  loading?.catch(() => {});
  const loadAhead = async () => {
    // What fails now is fetched again, and then told, when somebody wants to see it.
    loaded = await load().catch(() => undefined);
  };
  if (isNeededSoon) setTimeout(loadAhead, timeToSettle);
  const LoadedLater = lazy(() => loading ?? loadOrRefresh());

  return function LazyComponent(props: Props) {
    const [Component] = useState(() => loaded ?? (LoadedLater as ComponentType<Props>));
    return createElement(Component, props);
  };
}

async function loadWithForceRefresh<Component>(load: () => Promise<Component>) {
  try {
    const component = await load();
    localStore.write(entry, false);
    return component;
  } catch (error) {
    // Without a network a reload would only lose the page.
    if (hasJustRefreshed() || !navigator.onLine) throw error;
    localStore.write(entry, true);
    // Without storage the next page could not know, and would reload for ever.
    if (localStore.read(entry) !== true) throw error;
    window.location.reload();
    return new Promise<never>(() => {});
  }
}

/**
 * The entry alone does not tell: another bundle of this page may have loaded well and reset it. A page that stays open
 * for long may refresh itself again.
 */
function hasJustRefreshed() {
  return localStore.read(entry) === true || (isForcedRefresh && performance.now() < 60_000);
}
