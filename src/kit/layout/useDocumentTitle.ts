import { useEffect } from "react";
import { usePageEntry } from "@/kit/page/usePageEntry";

/** Names the browser's window after the page, again each time the page is come back to. */
export function useDocumentTitle(title: string) {
  const nameWindow = () => {
    document.title = title;
  };
  useEffect(nameWindow, [title]);
  // Pages left behind stay mounted, so coming back renders nothing.
  usePageEntry(nameWindow);
}
