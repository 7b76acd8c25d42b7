import { type ComponentType, useEffect } from "react";
import { useParams } from "react-router-dom";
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

type ScreenEntry<More, Props> = ScreenPlace &
  More &
  /** Imports the screen's component, so that nothing of it belongs to what a first visit loads. */
  ({ load: () => Promise<ComponentType<Props>>; redirectTo?: undefined } | { redirectTo: RouteName; load?: undefined });

interface LateScreen<Props extends object = object> extends ScreenPlace {
  Screen: LateComponent<Props>;
  redirectTo?: RouteName;
}

/** A screen as it is fetched: what it is drawn with doesn't matter then. */
type FetchedScreen = Omit<LateScreen, "Screen"> & { Screen: Pick<LateComponent, "code"> };

/** The screens of one face, or the tabs of one page, from their table. The one behind the address loads at once. */
export function createScreens<More = object, Props extends object = object>(
  entries: readonly ScreenEntry<More, Props>[],
): readonly (LateScreen<Props> & More)[] {
  // Between two routes with the same `load` the screen stays as it is.
  const components = new Map(entries.map(({ load }) => [load, load && lazyWithForceRefresh<Props>(load)]));
  const screens = entries.map((entry) => ({
    ...entry,
    Screen: components.get(entry.load) ?? redirectTo<Props>(entry),
  }));
  fetchScreen(screens, window.location.pathname);
  return screens;
}

function redirectTo<Props extends object>({ redirectTo: target }: { redirectTo?: RouteName }): LateComponent<Props> {
  function Redirect() {
    const params = useParams();
    return target && <RouteRedirect to={target} params={params} />;
  }
  return lazyWithForceRefresh(async () => Redirect);
}

/** Has the code of every screen there before somebody presses the way to it. */
export function useScreensAhead(screens: readonly FetchedScreen[]) {
  useScreensFromPress(screens);
  useEffect(() => {
    void fetchAhead(screens.map(({ Screen }) => Screen.code));
  }, [screens]);
}

/** Fetches the code of a screen while the way to it is being pressed, which takes a tenth of a second. */
export function useScreensFromPress(screens: readonly FetchedScreen[]) {
  useEffect(() => {
    const handlePress = ({ target }: Event) => {
      const link = (target as Element).closest("a");
      if (link?.origin === window.location.origin) fetchScreen(screens, link.pathname);
    };
    document.addEventListener("pointerdown", handlePress, true);
    return () => document.removeEventListener("pointerdown", handlePress, true);
  }, [screens]);
}

function fetchScreen(screens: readonly FetchedScreen[], path: string) {
  // What fails is fetched again, and then told, when the screen is drawn.
  findScreen(screens, path)
    ?.Screen.code.fetch()
    .catch(() => {});
}

function findScreen(screens: readonly FetchedScreen[], path: string) {
  const getScreen = (name?: RouteName) => screens.find(({ route }) => route === name);
  for (let part = path; part; part = part.slice(0, part.lastIndexOf("/"))) {
    const screen = getScreen((getRouteByPath(part, "en") ?? getRouteByPath(part, "fr"))?.name);
    if (screen && (screen.andBelow || part === path)) return getScreen(screen.redirectTo) ?? screen;
  }
}
