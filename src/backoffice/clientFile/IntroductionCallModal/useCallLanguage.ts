import { useEffect, useState } from "react";
import { getLanguage } from "@/core/translation/getLanguage";
import { i18n } from "@/core/translation/i18n";
import type { Language } from "@/core/translation/language";

/** The whole interface speaks the client's language as long as the call lasts, and then that of staff again. */
export function useCallLanguage(language: Language) {
  const [ownLanguage] = useState(getLanguage);

  useEffect(() => {
    if (getLanguage() !== language) void i18n.changeLanguage(language);
  }, [language]);

  useEffect(
    () => () => {
      if (getLanguage() !== ownLanguage) void i18n.changeLanguage(ownLanguage);
    },
    [ownLanguage],
  );
}
