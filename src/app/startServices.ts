import { buildConfig } from "@/core/config/buildConfig";
import { initErrorReporting } from "@/core/errorReporting/initErrorReporting";
import { reportError } from "@/core/errorReporting/reportError";
import { leaveFieldsAtPageEnd } from "@/core/pageEnd";
import { watchBrowserButtons } from "@/core/routes/browserButtons";
import { tellUnsavedForms } from "@/core/session/unsavedWords";
import { startStatechartInspection } from "@/core/statechartInspection";
import { initTranslations } from "@/core/translation/i18n";
import { confirmStart } from "@/core/updates/confirmStart";
import { ignoreStrayClicks } from "@/kit/modals/ignoreStrayClicks";
import { hasUnsavedForm } from "@/kit/navigation/unsavedForms";
import { allowZoom } from "./allowZoom";
import { configureScreenFramework } from "./configureScreenFramework";
import { coverSleepingPage } from "./coverSleepingPage";

/** Starts what the whole page shares, in this order; nothing here is waited for. */
export function startServices() {
  coverSleepingPage();
  const i18n = initTranslations();
  initErrorReporting();
  configureScreenFramework();
  allowZoom();
  ignoreStrayClicks();
  watchBrowserButtons();
  leaveFieldsAtPageEnd();
  tellUnsavedForms(hasUnsavedForm);
  if (buildConfig.featureFlags.statechartInspection) startStatechartInspection().catch(reportError);
  // Here, not where updates are looked for: without a network that place may come too late for the phone shell.
  confirmStart();
  return i18n;
}
