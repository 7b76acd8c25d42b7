/*
 * Decides where somebody goes after signing in, and draws a loader until that is known. Visitors
 * go to the sign-in page; for others the answer of `useNextStep` leads to the missing step or to
 * the default route.
 */
import { useLocation } from "react-router-dom";
import { getPlatform } from "@/core/getPlatform";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { Loader } from "@/kit/feedback/Loader";
import styles from "./NextStepRedirect.module.css";
import { useNextStep } from "./useNextStep";

/** Sends somebody who has just signed in to what is still missing, or on to `defaultRoute`. */
export function NextStepRedirect({ defaultRoute }: { defaultRoute?: RouteName }) {
  const { isUserAnonymous } = useAuth();
  const { getRouteByPath } = useLocalizedRoutes();
  const { pathname } = useLocation();
  const { nextStepRequired } = useNextStep();

  if (isUserAnonymous) return <RouteRedirect to="login" />;
  if (nextStepRequired) return <RouteRedirect to={nextStepRequired} />;
  // Null means that nothing is missing, while undefined means not known yet, so the comparison
  // must be strict: a loose one would send people on before the profile has arrived.
  if (nextStepRequired === null) return defaultRoute ? <RouteRedirect to={defaultRoute} /> : null;

  // On the web the wait is covered on every page. Elsewhere it is covered where the route says
  // `enableShell: false`; an address without a route gives undefined and stays uncovered.
  const isCovered = getPlatform() === "web" || getRouteByPath(pathname)?.enableShell === false;
  return isCovered ? (
    <div className={styles.cover}>
      <Loader delay={100} />
    </div>
  ) : null;
}
