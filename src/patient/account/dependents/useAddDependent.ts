/*
 * Gives the caller a label and a function that opens the matching wizard, both chosen by the same
 * isB2b flag so that they can't disagree.
 */
import { useTranslation } from "react-i18next";
import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { useProgramEnrollments } from "../../profile/ProgramEnrollmentsProvider";
import type { DependentWizardProps } from "./DependentWizardProps";

/**
 * The wizards are imported dynamically, which keeps their code out of the bundle of whatever shows
 * the button.
 */
const NewDependentModal = lazyModal(async () => (await import("./NewDependentModal")).NewDependentModal);
const NewBusinessDependentModal = lazyModal(
  async () => (await import("./NewBusinessDependentModal")).NewBusinessDependentModal,
);

/** How a person is added to the account, and what that is called: families have relatives, residences have clients. */
export function useAddDependent(options: Omit<DependentWizardProps, "onClose"> = {}) {
  const { t } = useTranslation("account");
  const { isB2b } = useProgramEnrollments();
  // Both hooks run whatever the account is, since hooks mustn't be called conditionally; the
  // choice is made on opening.
  const [addRelative] = useModal(NewDependentModal, options);
  const [addBusinessClient] = useModal(NewBusinessDependentModal, options);
  return {
    label: t(isB2b ? "menu.addABusinessClient" : "menu.addARelative"),
    addDependent: () => (isB2b ? addBusinessClient() : addRelative()),
  };
}
