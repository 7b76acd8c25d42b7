/*
 * Draws a title bar and one e-mail input; both words come from the caller, so the page works with
 * or without a translation library.
 */
import { IonApp, IonContent, IonHeader, IonInput, IonPage, IonTitle, IonToolbar } from "@ionic/react";

/** One field in the phone framework's page. */
export function FormPage({ title, label }: { title: string; label: string }) {
  return (
    <IonApp>
      <IonPage>
        <IonHeader>
          <IonToolbar>
            <IonTitle>{title}</IonTitle>
          </IonToolbar>
        </IonHeader>
        <IonContent>
          <IonInput type="email" label={label} />
        </IonContent>
      </IonPage>
    </IonApp>
  );
}
