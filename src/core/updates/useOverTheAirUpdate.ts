import { useEffect, useState } from "react";
import { buildConfig } from "../config/buildConfig";
import { reportError } from "../errorReporting/reportError";
import { getPlatform } from "../getPlatform";

/** Keeps the phone builds up to date; tells while the application has to wait for an installation. */
export function useOverTheAirUpdate(enabled = true): boolean {
  const [isInstallingMandatoryPackage, setIsInstallingMandatoryPackage] = useState(false);

  useEffect(() => {
    const platform = getPlatform();
    if (!enabled || platform === "web") return;
    const { deploymentKey } = buildConfig.codepush[platform];
    if (!deploymentKey) return;
    import("./watchForUpdates")
      .then(({ watchForUpdates }) =>
        watchForUpdates({ platform, deploymentKey, onInstalling: setIsInstallingMandatoryPackage }),
      )
      .catch(reportError);
  }, [enabled]);

  return isInstallingMandatoryPackage;
}
