import { useIonViewWillEnter } from "@ionic/react";
import { type ReactNode, useState } from "react";
import { PageEntryContext } from "@/kit/page/PageEntryContext";

/** Tells the hooks of one page in the stack when the page comes to the front again. */
export function PageEvents({ children }: { children: ReactNode }) {
  const [listeners] = useState(() => new Set<() => void>());
  const [onEntry] = useState(() => (listener: () => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  });
  useIonViewWillEnter(() => {
    for (const listener of listeners) listener();
  });

  return <PageEntryContext.Provider value={onEntry}>{children}</PageEntryContext.Provider>;
}
