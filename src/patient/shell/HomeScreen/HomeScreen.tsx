/*
 * Shows the placeholder screen under the id and title of home.
 */
import { PlaceholderScreen } from "../PlaceholderScreen";

export function HomeScreen() {
  return <PlaceholderScreen id="home" title="common:menu.links.home" />;
}
