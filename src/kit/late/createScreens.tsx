import { type ComponentType, useEffect } from "react";
import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { fetchAhead } from "./fetchAhead";
import { type LateComponent, lazyWithForceRefresh } from "./lazyWithForceRefresh";

interface ScreenPlace {
  route: RouteName;
  /** Also shows at every address below the route's, unless another entry fits it better. */
  andBelow?: boolean;
}

type ScreenEntry = ScreenPlace &
  /** Imports the screen's component, so that nothing of it belongs to what a first visit loads. */
  ({ load: () => Promise<ComponentType>; redirectTo?: undefined } | { redirectTo: RouteName; load?: undefined });

export interface LateScreen extends ScreenPlace {
  Screen: LateComponent;
  redirectTo?: RouteName;
}

/** The screens of one face, from its table. The one behind the address loads at once. */
export function createScreens(entries: readonly ScreenEntry[]): readonly LateScreen[] {
  const screens = entries.map(({ load, ...entry }) => ({
    ...entry,
    Screen: lazyWithForceRefresh(load ?? (async () => () => <RouteRedirect to={entry.redirectTo!} />)),
  }));
  fetchScreen(screens, window.location.pathname);
  return screens;
}

/** Has the code of every screen there before somebody presses the way to it. */
export function useScreensAhead(screens: readonly LateScreen[]) {
  useEffect(() => {
    fetchAhead(screens.map(({ Screen }) => Screen.code));
    // A press takes a tenth of a second until it counts.
    const handlePress = ({ target }: Event) => {
      const link = (target as Element).closest("a");
      if (link?.origin === window.location.origin) fetchScreen(screens, link.pathname);
    };
    document.addEventListener("pointerdown", handlePress, true);
    return () => document.removeEventListener("pointerdown", handlePress, true);
  }, [screens]);
}

function fetchScreen(screens: readonly LateScreen[], path: string) {
  // What fails is fetched again, and then told, when the screen is drawn.
  findScreen(screens, path)
    ?.Screen.code.fetch()
    .catch(() => {});
}

function findScreen(screens: readonly LateScreen[], path: string) {
  const getScreen = (name?: RouteName) => screens.find(({ route }) => route === name);
  for (let part = path; part; part = part.slice(0, part.lastIndexOf("/"))) {
    const screen = getScreen((getRouteByPath(part, "en") ?? getRouteByPath(part, "fr"))?.name);
    if (screen && (screen.andBelow || part === path)) return getScreen(screen.redirectTo) ?? screen;
  }
}
