import { PlaceholderScreen } from "../../shell/PlaceholderScreen";

export function ConsultationsScreen() {
  return <PlaceholderScreen id="ConsultationsScreen" title="common:menu.links.consultations" />;
}
