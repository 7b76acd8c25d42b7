import { useIonViewWillEnter } from "@ionic/react";
import { useEffect } from "react";

/** Names the browser's window after the page, again each time the page is come back to. */
export function useDocumentTitle(title: string) {
  useEffect(() => {
    document.title = title;
  }, [title]);

  // Pages left behind stay mounted, so coming back renders nothing.
  useIonViewWillEnter(() => {
    document.title = title;
  }, [title]);
}
