import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";

const AutoRenewActivationWizard = lazyModal(
  async () => (await import("./automaticRenewal/AutoRenewActivationWizard")).AutoRenewActivationWizard,
);

/** Returns the function that lets a family set up automatic renewal, over the page that it is on. */
export function useConfigureAutomaticRenewal() {
  const [present] = useModal(AutoRenewActivationWizard);
  return () => present();
}
