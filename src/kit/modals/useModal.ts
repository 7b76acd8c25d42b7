import { useIonModal, useIonViewWillLeave } from "@ionic/react";
import { type ComponentType, useRef } from "react";
import { usePageContext } from "@/kit/layout/PageContext";
import styles from "./useModal.module.css";

export interface ModalHooks {
  onWillPresent?: () => void;
  onDidPresent?: () => void;
  onWillDismiss?: () => void;
  onDidDismiss?: () => void;
}

type PresentFunction = ReturnType<typeof useIonModal>[0];
/** What happens at an event belongs into the hooks, so that the count of open modals always moves. */
type PresentOptions = Omit<NonNullable<Parameters<PresentFunction>[0]>, keyof ModalHooks>;

/**
 * Presents a component as a modal over the page. It receives the given props and `onClose`; it starts afresh each time,
 * and never outlives the page that opened it.
 */
export function useModal<Props>(
  component: ComponentType<Props>,
  componentProps?: Partial<Props>,
  hooks: ModalHooks = {},
): [present: (options?: PresentOptions) => void, dismiss: () => void] {
  const { addModal, removeModal } = usePageContext();
  // The framework keeps the functions it gets when the modal opens; these read the page's latest ones.
  const latestHooks = useRef(hooks);
  latestHooks.current = hooks;

  const dismiss = () => void dismissModal();
  const [presentModal, dismissModal] = useIonModal(component as ComponentType, { onClose: dismiss, ...componentProps });
  useIonViewWillLeave(dismiss);

  const present = (options: PresentOptions = {}) =>
    presentModal({
      cssClass: styles.modal,
      showBackdrop: false,
      backdropDismiss: false,
      ...options,
      onWillPresent: () => {
        latestHooks.current.onWillPresent?.();
        addModal();
      },
      onDidPresent: () => latestHooks.current.onDidPresent?.(),
      onWillDismiss: () => {
        latestHooks.current.onWillDismiss?.();
        removeModal();
      },
      onDidDismiss: () => latestHooks.current.onDidDismiss?.(),
    });

  return [present, dismiss];
}
