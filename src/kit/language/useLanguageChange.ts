import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import type { Language } from "@/core/translation/language";
import { keepStaffLanguage } from "@/core/translation/staffLanguage";
import { useLanguage } from "@/core/translation/useLanguage";
import { readQueryString, writeQueryString } from "@/kit/data/queryString";
import { translatePath } from "./translatePath";

/** Switches the interface to a language and stays on the same screen, under its path in that language. */
export function useLanguageChange() {
  const { i18n } = useTranslation();
  const language = useLanguage();
  const { pathname, search, state } = useLocation();
  const navigate = useNavigate();
  const { isCurrentRoute } = useLocalizedRoutes();

  return async (newLanguage: Language) => {
    if (newLanguage === language) return;
    const path = translatePath(pathname, language, newLanguage);
    const changed = i18n.changeLanguage(newLanguage);
    keepStaffLanguage(newLanguage, isCurrentRoute("login"));
    // In the same breath: no page may see the new language together with the old path, which leads elsewhere.
    if (path === pathname) {
      // A list goes on with its page and filters. A language that the address asks for has had its turn.
      const query = writeQueryString({ ...readQueryString(search), lang: undefined });
      navigate({ pathname, search: query }, { state, replace: true });
    } else if (path) navigate(path, { state });
    await changed;
  };
}
