/*
 * Fetches the wizard through a dynamic import and hands the caller one function that opens it and
 * one that closes it.
 */
import { lazyModal } from "@/kit/modals/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import type { ProfileCompletionItem } from "./listMissingInformation";

const CompleteProfileFlow = lazyModal(async () => (await import("./CompleteProfileFlow")).CompleteProfileFlow);

/** The wizard that asks for what is missing. */
export function useCompleteProfileFlow(missingInformation: readonly ProfileCompletionItem[] = []) {
  const [present, dismissCompleteProfileFlow] = useModal(CompleteProfileFlow, { missingInformation });
  // Wrapped so that a click event is not passed on to present.
  return { presentCompleteProfileFlow: () => present(), dismissCompleteProfileFlow };
}
