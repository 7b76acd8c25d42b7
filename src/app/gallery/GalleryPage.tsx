/*
 * Mounts the gallery as a small application of its own, with page context, stack router and toasts
 * around one outlet. The widgets stand at /gallery, and each entry of framePages gets a page under
 * its key, so a new entry is reachable without a change here. The wildcard takes the remaining
 * paths below /gallery.
 */
import "@/translations/staffTexts";
import { IonApp, IonRouterOutlet } from "@ionic/react";
import { Route } from "react-router-dom";
import { ToastContainer } from "@/kit/actions/ToastContainer";
import { PageStackRouter } from "@/kit/layout/PageStackRouter";
import { NotFoundPage } from "@/kit/notFound/NotFoundPage";
import { PageContextProvider } from "@/kit/page/PageContext";
import { framePages } from "./framePages";
import { WidgetsPage } from "./WidgetsPage";

/** Shows every widget of the kit in every state. Served in development only. */
export function GalleryPage() {
  return (
    <PageContextProvider>
      <PageStackRouter>
        <IonApp>
          <ToastContainer />
          <IonRouterOutlet>
            <Route path="/gallery" element={<WidgetsPage />} />
            {Object.entries(framePages).map(([name, Page]) => (
              <Route key={name} path={`/gallery/${name}`} element={<Page />} />
            ))}
            <Route path="/gallery/*" element={<NotFoundPage />} />
          </IonRouterOutlet>
        </IonApp>
      </PageStackRouter>
    </PageContextProvider>
  );
}
