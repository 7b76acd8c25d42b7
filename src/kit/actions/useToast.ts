import type { ReactNode } from "react";
import { type Toast, toastList } from "./toasts";

/** Each answers the toast's number in `toastList`. */
interface ToastMethods {
  showSuccess: (content: ReactNode) => number;
  showError: (content: ReactNode) => number;
}

const toastMethods: ToastMethods = {
  showSuccess: (content) => show("success", content),
  showError: (content) => show("error", content),
};

export function useToast() {
  return toastMethods;
}

/** A thumb and an eye are at the bottom of a narrow screen; on a wide one the shell's own place holds. */
function show(type: Toast["type"], content: ReactNode) {
  const isNarrow = window.matchMedia("(max-width: 768px)").matches;
  return toastList.add({ type, content, position: isNarrow ? "bottom-center" : undefined });
}
