import { PlaceholderScreen } from "../../shell/PlaceholderScreen";

export function SingleConsultationRoute() {
  return <PlaceholderScreen id="SingleConsultationRoute" title="common:menu.links.consultations" />;
}
