import { useIonModal, useIonViewWillLeave } from "@ionic/react";
import { type ComponentType, useEffect, useEffectEvent, useRef } from "react";
import { useLocation } from "react-router-dom";
import { useLatest } from "@/core/utilities/useLatest";
import { useModalAhead } from "@/kit/late/useModalAhead";
import { usePageActions } from "@/kit/page/PageContext";
import { watchBackSteps } from "./useBackSteps";
import styles from "./useModal.module.css";

interface ModalHooks {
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
  const { addModal, removeModal } = usePageActions();
  const { pathname } = useLocation();
  const isOpen = useRef(false);
  // The framework keeps the functions it gets when the modal opens; these read the page's latest ones.
  const latestHooks = useLatest(hooks);

  useModalAhead(component);
  useEffect(watchBackSteps, []);

  const dismiss = () => void dismissModal();
  const [presentModal, dismissModal] = useIonModal(component as ComponentType, { onClose: dismiss, ...componentProps });
  useIonViewWillLeave(dismiss);
  // The framework is silent when the page that was reloaded is left, and towards what stands in another modal.
  const leave = useEffectEvent(dismiss);
  useEffect(() => leave(), [pathname]);

  const present = (options: PresentOptions = {}) => {
    // The framework would open a second, empty one while it still makes the first.
    if (isOpen.current) return;
    isOpen.current = true;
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
      onDidDismiss: () => {
        isOpen.current = false;
        latestHooks.current.onDidDismiss?.();
      },
    });
  };

  return [present, dismiss];
}
