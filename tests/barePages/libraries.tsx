/*
 * Starts Ionic, i18next, Firebase sign-in and Apollo, then draws one form when Firebase first
 * reports whether somebody is signed in. The time until the input appears thus includes that wait.
 * Apollo wraps the form, but no query is made.
 */
import { ApolloClient, HttpLink, InMemoryCache } from "@apollo/client";
import { ApolloProvider } from "@apollo/client/react";
import { setupIonicReact } from "@ionic/react";
import { initializeApp } from "firebase/app";
import {
  browserLocalPersistence,
  connectAuthEmulator,
  indexedDBLocalPersistence,
  initializeAuth,
  onAuthStateChanged,
} from "firebase/auth";
import i18n from "i18next";
import { createRoot } from "react-dom/client";
import { initReactI18next, useTranslation } from "react-i18next";
import { FormPage } from "./FormPage";
import "@ionic/react/css/core.css";

/** What the libraries alone cost: `npm run bench` compares the first pages with it. */
setupIonicReact({ mode: "ios" });
i18n
  .use(initReactI18next)
  .init({ lng: "en", resources: { en: { translation: { title: "Sign in", email: "E-mail" } } } });
const auth = initializeAuth(initializeApp({ apiKey: "local-key", projectId: "orpix-local" }), {
  persistence: [indexedDBLocalPersistence, browserLocalPersistence],
});
// Has to come before `auth` makes its first request, or Firebase refuses to change to the
// emulator.
connectAuthEmulator(auth, "http://localhost:9099", { disableWarnings: true });
const client = new ApolloClient({ cache: new InMemoryCache(), link: new HttpLink({ uri: "http://localhost:8080" }) });

function BarePage() {
  const { t } = useTranslation();
  return <FormPage title={t("title")} label={t("email")} />;
}

/**
 * Firebase calls back after this statement has finished, so `stop` is set by then. Stopping at the
 * first call keeps a later change of user from creating a second root.
 */
const stop = onAuthStateChanged(auth, () => {
  stop();
  createRoot(document.getElementById("root")!).render(
    <ApolloProvider client={client}>
      <BarePage />
    </ApolloProvider>,
  );
});
