import { alertController, initialize } from "@ionic/core/components";
import { defineCustomElement } from "@ionic/core/components/ion-alert.js";
import { i18n } from "../translation/i18n";
import type { UpdatePackage } from "./createUpdateService";

/** Tells of a package in a dialog of the phone framework. An optional one can be left. */
export async function askToInstall({ isMandatory }: UpdatePackage): Promise<boolean> {
  // Pages before the sign-in do without the phone framework, and may not have started it.
  initialize();
  defineCustomElement();
  const { t } = i18n;
  const alert = await alertController.create({
    header: t("common:codePush.updateTitle"),
    message: t(isMandatory ? "common:codePush.mandatoryUpdateMessage" : "common:codePush.optionalUpdateMessage"),
    backdropDismiss: false,
    buttons: isMandatory
      ? [{ text: t("common:codePush.mandatoryContinueButtonLabel"), role: "confirm" }]
      : [
          { text: t("common:codePush.optionalIgnoreButtonLabel"), role: "cancel" },
          { text: t("common:codePush.optionalInstallButtonLabel"), role: "confirm" },
        ],
  });
  await alert.present();
  const { role } = await alert.onDidDismiss();
  return role === "confirm";
}
