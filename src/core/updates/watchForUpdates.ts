import { App } from "@capacitor/app";
import { askToInstall } from "./askToInstall";
import { installAfterAsking, installSilently } from "./installUpdates";
import { updateService as service } from "./updateService";

interface WatchOptions {
  platform: "android" | "ios";
  deploymentKey: string;
  onInstalling: (isInstalling: boolean) => void;
}

/** Looks for an update now and each time the application comes back to the foreground. */
export async function watchForUpdates({ platform, ...options }: WatchOptions) {
  let isRunning = false;
  const update = async () => {
    // Whoever comes back to an open question or a download must not get a second one.
    if (isRunning) return;
    isRunning = true;
    if (platform === "android") await installAfterAsking({ service, ask: askToInstall, ...options });
    else await installSilently({ service, ...options });
    isRunning = false;
  };

  await App.addListener("appStateChange", ({ isActive }) => {
    if (isActive) void update();
  });
  await update();
}
