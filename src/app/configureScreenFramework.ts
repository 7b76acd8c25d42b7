import { getPlatform } from "@/core/getPlatform";
import backCaret from "@/kit/icons/back-caret.svg?raw";

/** Leaves the phone framework's options where it looks for them; it loads with the first page that needs it. */
export function configureScreenFramework() {
  const config = {
    animated: true,
    backButtonIcon: `data:image/svg+xml;utf8,${backCaret}`,
    backButtonText: "",
    // A new page begins at its title for the keyboard and for screen readers, the one before where it was left. The page's
    // scrolling content must not be named here: given the focus, it would keep the Tab key away from all that is in it.
    focusManagerPriority: ["heading"],
    mode: "ios",
    swipeBackEnabled: getPlatform() !== "web",
  };
  Object.assign(window, { Ionic: { config } });
}
