import { IonPage } from "@ionic/react";
import type { ReactNode } from "react";
import { StackPageContext } from "@/kit/page/StackPageContext";

/**
 * The element that the phone framework moves when pages come and go. It stays while a screen draws its frame anew: a frame
 * that came in the middle of the movement would never be shown.
 */
export function StackPage({ children }: { children: ReactNode }) {
  return (
    <IonPage>
      <StackPageContext value={true}>{children}</StackPageContext>
    </IonPage>
  );
}
