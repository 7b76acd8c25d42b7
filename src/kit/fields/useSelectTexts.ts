import { useTranslation } from "react-i18next";

/** The select widget's own words, which are English by themselves. */
export function useSelectTexts() {
  const { t } = useTranslation("common");
  return {
    placeholder: t("select"),
    noOptionsMessage: () => t("noResults"),
    loadingMessage: () => t("loading"),
  };
}
