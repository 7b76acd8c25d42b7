import { buildConfig } from "@/core/config/buildConfig";
import { hasSecretInAddress } from "./hasSecretInAddress";

let isStarted = false;

/**
 * Starts the tag manager's container, once the page itself has loaded. Builds without a container do without. It reads
 * the page's address, so it waits until no secret stands there: call it at each change of the address.
 */
export function startTagManager() {
  const { gtmId, auth, preview, src } = buildConfig.googleTagManager;
  if (!gtmId || isStarted || hasSecretInAddress(window.location)) return;
  isStarted = true;
  window.dataLayer ??= [];
  window.dataLayer.push({ "gtm.start": Date.now(), event: "gtm.js" });

  const load = () => {
    const query = new URLSearchParams({ id: gtmId });
    if (auth) query.set("gtm_auth", auth);
    if (preview) query.set("gtm_preview", preview);
    if (auth || preview) query.set("gtm_cookies_win", "x");
    const script = document.createElement("script");
    script.async = true;
    script.src = `${src ?? "https://www.googletagmanager.com"}/gtm.js?${query}`;
    document.head.append(script);
  };
  if (document.readyState === "complete") load();
  else window.addEventListener("load", load, { once: true });
}
