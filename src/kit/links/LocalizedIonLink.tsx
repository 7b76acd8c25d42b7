import { type RouterDirection, useIonRouter } from "@ionic/react";
import type { ComponentProps, MouseEvent } from "react";
import { fillPath, type PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

interface LocalizedIonLinkProps extends ComponentProps<"a"> {
  to: RouteName;
  params?: PathParameters;
  /** "root" begins a new stack of pages, which leaves nothing to go back to. */
  routerDirection?: RouterDirection;
}

/** A link from one page of the shell to another. A root page begins a new stack; any other goes on the present one. */
export function LocalizedIonLink({ to, params, routerDirection, ...attributes }: LocalizedIonLinkProps) {
  const router = useIonRouter();
  const { path, isRootPage } = useLocalizedRoutes().getRouteByName(to);
  const href = fillPath(path, params);

  const handleClick = (event: MouseEvent) => {
    const opensElsewhere = event.metaKey || event.ctrlKey || event.shiftKey || event.altKey;
    if (opensElsewhere) return;
    event.preventDefault();
    router.push(href, routerDirection ?? (isRootPage ? "root" : "forward"));
  };

  return <a href={href} onClick={handleClick} {...attributes} />;
}
