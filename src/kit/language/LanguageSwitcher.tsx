import { useLanguage } from "@/core/translation/useLanguage";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { languages } from "./languages";
import { useLanguageChange } from "./useLanguageChange";

// The select widget is large, and the sign-in page does without it.
const LanguageSelect = lazyWithForceRefresh(async () => (await import("./LanguageSelect")).LanguageSelect);

/** Switches between English and French: as a small menu, or as a select of full width. */
export function LanguageSwitcher({ dropdown }: { dropdown?: boolean }) {
  return dropdown ? <LanguageMenu /> : <LanguageSelect />;
}

function LanguageMenu() {
  const language = useLanguage();
  const changeLanguage = useLanguageChange();

  return (
    <DropdownMenu
      label={languages.find(({ value }) => value === language)?.label}
      placement="top-end"
      items={languages
        .filter(({ value }) => value !== language)
        .map(({ value, label }) => ({ key: value, label, lang: value, onClick: () => changeLanguage(value) }))}
    />
  );
}
