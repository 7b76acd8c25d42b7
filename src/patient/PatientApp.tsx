import { signInWithEmailAndPassword } from "firebase/auth";
import { type FormEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { lazyWithForceRefresh } from "@/core/lazyWithForceRefresh";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { useDocumentTitle } from "@/kit/layout/useDocumentTitle";

const NamePage = lazyWithForceRefresh(async () => (await import("./NamePage")).NamePage);

export default function PatientApp() {
  const { isUserAnonymous, isAdmin } = useAuth();
  const { isCurrentRoute } = useLocalizedRoutes();
  const { pathname } = useLocation();

  if (isAdmin) return <RouteRedirect to="admin" />;
  if (!isUserAnonymous) return isCurrentRoute("home") ? <NamePage /> : <RouteRedirect to="home" />;
  return isCurrentRoute("login") ? <LoginPage /> : <RouteRedirect to="login" key={pathname} />;
}

function LoginPage() {
  const { t } = useTranslation("login");
  const [error, setError] = useState("");
  useDocumentTitle(`${t("common:title")} | ${t("title")}`);

  const handleSubmit = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const values = new FormData(event.currentTarget);
    try {
      await signInWithEmailAndPassword(getFirebaseAuth(), String(values.get("email")), String(values.get("password")));
    } catch (failure) {
      setError((failure as Error).message);
    }
  };

  return (
    <form onSubmit={handleSubmit}>
      <h1>{t("title")}</h1>
      <input name="email" type="email" aria-label="email" autoComplete="username" />
      <input name="password" type="password" aria-label="password" autoComplete="current-password" />
      <button type="submit">{t("title")}</button>
      <p role="alert">{error}</p>
    </form>
  );
}
