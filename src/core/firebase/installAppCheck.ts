import type { FirebaseApp } from "firebase/app";
import type { AppCheckToken } from "firebase/app-check";
import { buildConfig } from "../config/buildConfig";
import { getPlatform } from "../getPlatform";
import { withPatience } from "./withPatience";

let installation: Promise<void> | undefined;

/** Lets the application prove to the back end that it is the real one. Without this it goes on as well. */
export function installAppCheck(app: FirebaseApp): Promise<void> {
  installation ??= withPatience(install, 3_000)(app).catch((error) => console.warn("App Check is off:", error));
  return installation;
}

async function install(app: FirebaseApp) {
  if (getPlatform() !== "web") {
    const [{ CustomProvider, initializeAppCheck }, { FirebaseAppCheck }] = await Promise.all([
      import("firebase/app-check"),
      import("@capacitor-firebase/app-check"),
    ]);
    await FirebaseAppCheck.initialize({ isTokenAutoRefreshEnabled: true });
    const provider = new CustomProvider({
      getToken: async () => {
        const { token, expireTimeMillis = Date.now() + anHour } = await FirebaseAppCheck.getToken();
        return { token, expireTimeMillis };
      },
    });
    initializeAppCheck(app, { provider });
    return;
  }

  const { siteKey } = buildConfig.recaptchaEnterprise;
  if (siteKey === "") return;
  const { initializeAppCheck, ReCaptchaEnterpriseProvider } = await import("firebase/app-check");
  // The library waits without end for a script that something blocks; a sign-in must not wait with it.
  const provider = new ReCaptchaEnterpriseProvider(siteKey) as InstanceType<typeof ReCaptchaEnterpriseProvider> & {
    getToken: (isLimitedUse?: boolean) => Promise<AppCheckToken>;
  };
  provider.getToken = withPatience(provider.getToken.bind(provider), 3_000);
  initializeAppCheck(app, { provider });
}

const anHour = 3_600_000;
