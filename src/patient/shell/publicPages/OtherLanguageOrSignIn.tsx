import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { Navigate, useLocation, useNavigationType } from "react-router-dom";
import { areBrowserButtonsUsed } from "@/core/routes/browserButtons";
import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { useLanguage } from "@/core/translation/useLanguage";
import { translatePath } from "@/kit/language/translatePath";

/**
 * An address that no public page takes. It may be a page's address in the other language: the interface then switches,
 * and the address is read again. What is left belongs to people who are signed in.
 */
export function OtherLanguageOrSignIn() {
  const { i18n } = useTranslation();
  const { isUserAnonymous } = useAuth();
  const { pathname, search, hash } = useLocation();
  const isByHistory = useNavigationType() === "POP" && areBrowserButtonsUsed();
  const language = useLanguage();
  const pathLanguage = pathname.startsWith("/fr") ? "fr" : "en";
  const isOtherLanguage = pathLanguage !== language;
  // Patients who have changed the language keep it on their way back through the pages from before.
  const ownPath =
    isOtherLanguage && !isUserAnonymous && isByHistory && getRouteByPath(pathname, pathLanguage)?.enableShell
      ? translatePath(pathname, pathLanguage, language)
      : undefined;

  useEffect(() => {
    if (isOtherLanguage && !ownPath) i18n.changeLanguage(pathLanguage);
  }, [isOtherLanguage, ownPath, pathLanguage, i18n]);

  if (ownPath) return <Navigate to={{ pathname: ownPath, search, hash }} replace />;
  if (isOtherLanguage) return null;
  if (!isUserAnonymous) return <Navigate to="/" replace />;
  sessionStore.write("redirectTo", pathname);
  return <RouteRedirect to="login" />;
}
