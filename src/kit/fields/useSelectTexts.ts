import { useTranslation } from "react-i18next";

/** The select widget's own words, which are English by themselves. */
export function useSelectTexts() {
  const { t } = useTranslation("common");
  return {
    placeholder: t("select"),
    noOptionsMessage: () => t("noResults"),
    loadingMessage: () => t("loading"),
    // A screen reader hears the option itself; how to move in a list it explains in its user's own language.
    screenReaderStatus: ({ count }: { count: number }) => (count > 0 ? String(count) : t("noResults")),
    ariaLiveMessages: {
      guidance: () => "",
      onChange: ({ label = "" }) => label,
      onFocus: ({ label = "" }) => label,
      onFilter: ({ resultsMessage }: { resultsMessage: string }) => resultsMessage,
    },
  };
}
