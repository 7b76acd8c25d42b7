import { type RouterDirection, useIonRouter } from "@ionic/react";
import type { ComponentProps, MouseEvent } from "react";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

interface LocalizedIonLinkProps extends ComponentProps<"a"> {
  to: RouteName;
  /** "root" begins a new stack of pages, which leaves nothing to go back to. */
  routerDirection?: RouterDirection;
}

/** A link from one page of the shell to another. A root page begins a new stack; any other goes on the present one. */
export function LocalizedIonLink({ to, routerDirection, ...attributes }: LocalizedIonLinkProps) {
  const router = useIonRouter();
  const { path, isRootPage } = useLocalizedRoutes().getRouteByName(to);

  const handleClick = (event: MouseEvent) => {
    const opensElsewhere = event.metaKey || event.ctrlKey || event.shiftKey || event.altKey;
    if (opensElsewhere) return;
    event.preventDefault();
    router.push(path, routerDirection ?? (isRootPage ? "root" : "forward"));
  };

  return <a href={path} onClick={handleClick} {...attributes} />;
}
