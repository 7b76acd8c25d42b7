import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";

/** The day of a moment, for lists. Its tooltip has the time as well. */
export function Day({ of: moment }: { of: string }) {
  const language = useLanguage();
  return <time title={formatDate(moment, language, "withTime")}>{formatDate(moment, language)}</time>;
}
