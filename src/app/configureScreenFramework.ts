import { setupIonicReact } from "@ionic/react";
import { getPlatform } from "@/core/getPlatform";

export function configureScreenFramework() {
  setupIonicReact({
    animated: true,
    backButtonText: "",
    mode: "ios",
    swipeBackEnabled: getPlatform() !== "web",
  });
}
