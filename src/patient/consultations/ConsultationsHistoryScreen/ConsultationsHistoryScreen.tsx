import { PlaceholderScreen } from "../../shell/PlaceholderScreen";

export function ConsultationsHistoryScreen() {
  return <PlaceholderScreen id="ConsultationsHistoryScreen" title="common:menu.links.consultations" />;
}
