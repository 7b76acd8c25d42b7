import type { Language } from "@/core/translation/language";

/** In the order of menus. Each language is named in its own words. */
export const languages: readonly { value: Language; label: string }[] = [
  { value: "fr", label: "Français" },
  { value: "en", label: "English" },
];
