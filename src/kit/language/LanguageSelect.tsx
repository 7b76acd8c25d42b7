/*
 * Offers the languages in a select and hands the choice to `useLanguageChange`, which switches the
 * interface and the address.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import Select from "react-select";
import { useLanguage } from "@/core/translation/useLanguage";
import { selectStyles } from "@/kit/fields/selectStyles";
import { languages } from "./languages";
import { useLanguageChange } from "./useLanguageChange";

export function LanguageSelect() {
  const { t } = useTranslation("common");
  const language = useLanguage();
  const changeLanguage = useLanguageChange();
  // Holds the choice itself, so the select can show it without waiting for the interface to
  // follow; the interface language is only its starting value.
  const [shownLanguage, setShownLanguage] = useState(language);

  return (
    <Select
      id="language"
      aria-label={t("changeLanguage")}
      styles={selectStyles<(typeof languages)[number], false>()}
      options={languages}
      value={languages.find(({ value }) => value === shownLanguage)}
      hideSelectedOptions
      menuPlacement="top"
      isSearchable={false}
      backspaceRemovesValue={false}
      onChange={(option) => {
        // The handler's type allows null, for a cleared select.
        if (!option) return;
        setShownLanguage(option.value);
        void changeLanguage(option.value);
      }}
    />
  );
}
