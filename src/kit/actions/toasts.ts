import type { ReactNode } from "react";

export interface Toast {
  id: number;
  type: "success" | "error";
  content: ReactNode;
  /** Without one a toast stands where its container was mounted. */
  position?: ToastPosition;
}

export type ToastPosition = "bottom-center" | "top-right";

let toasts: Toast[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

/** The toasts on screen. They outlive the component that raised them. */
export const toastList = {
  current: () => toasts,
  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  add: (toast: Omit<Toast, "id">) => {
    lastId += 1;
    change([...toasts, { ...toast, id: lastId }]);
    return lastId;
  },
  remove: (id: number) => change(toasts.filter((toast) => toast.id !== id)),
};

function change(next: Toast[]) {
  toasts = next;
  for (const listener of listeners) listener();
}
