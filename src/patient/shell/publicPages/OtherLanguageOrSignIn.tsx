import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { Navigate, useLocation } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { useLanguage } from "@/core/translation/useLanguage";

/**
 * An address that no public page takes. It may be a page's address in the other language: the interface then switches,
 * and the address is read again. What is left belongs to people who are signed in.
 */
export function OtherLanguageOrSignIn() {
  const { i18n } = useTranslation();
  const { isUserAnonymous } = useAuth();
  const { pathname } = useLocation();
  const language = useLanguage();
  const pathLanguage = pathname.startsWith("/fr") ? "fr" : "en";

  useEffect(() => {
    if (pathLanguage !== language) i18n.changeLanguage(pathLanguage);
  }, [pathLanguage, language, i18n]);

  if (pathLanguage !== language) return null;
  if (!isUserAnonymous) return <Navigate to="/" replace />;
  sessionStore.write("redirectTo", pathname);
  return <RouteRedirect to="login" />;
}
