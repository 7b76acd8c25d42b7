/*
 * Writes a date of birth in the current language with the age after it in brackets, both worked
 * out from the same text.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { formatAge } from "@/core/utilities/formatAge";
import { formatDate } from "@/core/utilities/formatDate";

/** "Jan 5, 1990 (36 years)". */
export function DateOfBirthWithAge({ dateOfBirth }: { dateOfBirth: string }) {
  const language = useLanguage();
  return (
    <span>
      {formatDate(dateOfBirth, language)} ({formatAge(dateOfBirth)})
    </span>
  );
}
