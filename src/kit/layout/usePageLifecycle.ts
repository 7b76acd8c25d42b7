import { useIonViewWillEnter, useIonViewWillLeave } from "@ionic/react";
import { useEffect, useState } from "react";
import { usePageActions } from "@/kit/page/PageContext";

/** Whether this page is the one in front. Pages left behind stay mounted, so the framework's events tell. */
export function usePageLifecycle(isChildPage: boolean) {
  const { setIsChildPage } = usePageActions();
  const [isActive, setIsActive] = useState(true);

  useIonViewWillEnter(() => {
    setIsActive(true);
    setIsChildPage(isChildPage);
  });
  useIonViewWillLeave(() => setIsActive(false));
  // A page that is drawn anew once its data is there gets no event.
  useEffect(() => setIsChildPage(isChildPage), [isChildPage, setIsChildPage]);

  return isActive;
}
