import { type MouseEvent, useEffect, useState, useSyncExternalStore } from "react";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { IconButton } from "@/kit/buttons/IconButton";
import { CheckCircleIcon, CloseCircleIcon, CloseIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ToastContainer.module.css";
import { type Toast, type ToastPosition, toastList } from "./toasts";

const pictures = { success: CheckCircleIcon, error: CloseCircleIcon };
const secondsOnScreen = { success: 5, error: 8 };

interface ToastContainerProps {
  /** Where toasts stand that ask for no place. */
  position?: ToastPosition;
  /** For each of the places where toasts stand. */
  className?: string;
}

/** Shows the toasts of `useToast`. Each shell mounts it once. */
export function ToastContainer({ position = "top-right", className }: ToastContainerProps) {
  const toasts = useSyncExternalStore(toastList.subscribe, toastList.current);
  const positions: ToastPosition[] = ["top-right", "bottom-center"];

  return createPortal(
    positions.map((place) => (
      <div key={place} className={joinClasses(styles.place, className)} data-position={place} aria-live="polite">
        {toasts
          .filter((toast) => (toast.position ?? position) === place)
          .map((toast) => (
            <ToastItem key={toast.id} toast={toast} />
          ))}
      </div>
    )),
    document.body,
  );
}

/** Goes after a while or at a touch, but never by itself from under a pointer or the focus. */
function ToastItem({ toast }: { toast: Toast }) {
  const { t } = useTranslation("common");
  const Picture = pictures[toast.type];
  const [isHeld, setIsHeld] = useState(false);
  // On a phone it may cover the very button that somebody wants to press again.
  const dismiss = (event: MouseEvent) => {
    if (!(event.target as Element).closest("a")) toastList.remove(toast.id);
  };

  useEffect(() => {
    if (isHeld) return;
    const timer = setTimeout(() => toastList.remove(toast.id), secondsOnScreen[toast.type] * 1000);
    return () => clearTimeout(timer);
  }, [isHeld, toast]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: for the keyboard the button inside does the same
    // biome-ignore lint/a11y/useKeyWithClickEvents: see above
    <div
      className={styles.toast}
      data-type={toast.type}
      role={toast.type === "error" ? "alert" : "status"}
      onClick={dismiss}
      onPointerEnter={() => setIsHeld(true)}
      onPointerLeave={() => setIsHeld(false)}
      onFocus={() => setIsHeld(true)}
      onBlur={() => setIsHeld(false)}
    >
      <Picture className={styles.picture} />
      <div className={styles.content}>{toast.content}</div>
      <IconButton compact label={t("close")} icon={<CloseIcon />} className={styles.close} />
    </div>
  );
}
