import { useContext, useEffect } from "react";
import { PageEntryContext } from "@/kit/page/PageEntryContext";

/** Names the browser's window after the page, again each time the page is come back to. */
export function useDocumentTitle(title: string) {
  const onEntry = useContext(PageEntryContext);

  useEffect(() => {
    const nameWindow = () => {
      document.title = title;
    };
    nameWindow();
    // Pages left behind stay mounted, so coming back renders nothing.
    return onEntry(nameWindow);
  }, [title, onEntry]);
}
