import { reportError } from "../errorReporting/reportError";
import { reportMessage } from "../errorReporting/reportMessage";
import type { UpdatePackage, UpdateService } from "./createUpdateService";

interface UpdateOptions {
  service: UpdateService;
  deploymentKey: string;
  /** Whether the application has to wait for an installation. */
  onInstalling: (isInstalling: boolean) => void;
}

interface AskingOptions extends UpdateOptions {
  /** Whether the person takes the package. */
  ask: (update: UpdatePackage) => Promise<boolean>;
}

/** Android: the person hears of each package, and may leave an optional one. */
export async function installAfterAsking({ service, deploymentKey, ask, onInstalling }: AskingOptions) {
  try {
    const update = await service.check(deploymentKey);
    if (!update || update.hasFailedBefore || !(await ask(update))) return;
    onInstalling(true);
    await service.install(update, update.isMandatory ? "immediately" : "onNextResume");
  } catch (error) {
    reportError(error);
  } finally {
    onInstalling(false);
  }
}

/** iOS: no questions; only a mandatory package holds the person up. */
export async function installSilently({ service, deploymentKey, onInstalling }: UpdateOptions) {
  const update = await service.check(deploymentKey).catch(() => undefined);
  if (!update || update.hasFailedBefore) return;
  onInstalling(update.isMandatory);
  try {
    await service.install(update, update.isMandatory ? "immediately" : "onNextRestart");
  } catch (error) {
    reportMessage(`Failed to install codepush remote package ${update.hash}`, { error });
  } finally {
    onInstalling(false);
  }
}
