import { useIonRouter } from "@ionic/react";
import type { ComponentProps, MouseEvent } from "react";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

interface SectionLinkProps extends ComponentProps<"a"> {
  to: RouteName;
}

/** A link that begins a new stack of pages: nothing is left to go back to inside the section. */
export function SectionLink({ to, ...attributes }: SectionLinkProps) {
  const router = useIonRouter();
  const { path } = useLocalizedRoutes().getRouteByName(to);

  const handleClick = (event: MouseEvent) => {
    const opensElsewhere = event.metaKey || event.ctrlKey || event.shiftKey || event.altKey;
    if (opensElsewhere) return;
    event.preventDefault();
    router.push(path, "root");
  };

  return <a href={path} onClick={handleClick} {...attributes} />;
}
