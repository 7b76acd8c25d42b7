import { PlaceholderScreen } from "../../shell/PlaceholderScreen";

export function AccountScreen() {
  return <PlaceholderScreen id="account" title="account:title" />;
}
