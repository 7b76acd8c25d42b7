import { getPlatform } from "@/core/getPlatform";

/** Leaves the phone framework's options where it looks for them; it loads with the first page that needs it. */
export function configureScreenFramework() {
  const config = {
    animated: true,
    backButtonText: "",
    mode: "ios",
    swipeBackEnabled: getPlatform() !== "web",
  };
  Object.assign(window, { Ionic: { config } });
}
