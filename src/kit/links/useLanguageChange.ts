/*
 * Returns a function that finds the route of the present path, changes the language and then
 * navigates to that route's path in the new one, keeping parameters and state.
 */
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router-dom";
import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { fillPath, readPath } from "@/core/routes/pathPattern";
import type { Language } from "@/core/translation/language";
import { useLanguage } from "@/core/translation/useLanguage";

/** Switches the interface to a language and stays on the same screen, under its path in that language. */
export function useLanguageChange() {
  const { i18n } = useTranslation();
  const language = useLanguage();
  const { pathname, state } = useLocation();
  const navigate = useNavigate();

  return async (newLanguage: Language) => {
    if (newLanguage === language) return;
    // `pathname` is still written in the old language, so the lookup uses that one.
    const route = getRouteByPath(pathname, language);
    await i18n.changeLanguage(newLanguage);
    // The language has changed by now; only the address stays.
    if (!route || route.name === "action") return;
    const parameters = readPath(route.path, pathname) ?? {};
    navigate(fillPath(route.paths[newLanguage], parameters), { state });
  };
}
