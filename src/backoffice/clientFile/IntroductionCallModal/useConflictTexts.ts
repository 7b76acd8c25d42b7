import { createContext, use } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { type HealthEntry, nameHealthEntry } from "@/domain/clients/healthEntries";
import type { Conflicts } from "./findNewsOnFile";
import type { IntroductionCallFormValues, PlaceRecord } from "./IntroductionCallFormValues";

/** What others have stored meanwhile in place of answers in the form. */
export const ConflictsContext = createContext<Conflicts>({});

/** Returns what tells, at a question, which other answer stands on file. `tell` knows the words of a choice. */
export function useConflictTexts() {
  const { t } = useTranslation("common");
  const language = useLanguage();
  const conflicts = use(ConflictsContext);

  const tellAnswer = (answer: unknown): string => {
    if (Array.isArray(answer)) return answer.map(tellAnswer).join(", ") || "–";
    if (typeof answer === "boolean") return t(answer ? "yes" : "no");
    if (!(answer instanceof Object)) return String(answer ?? "") || "–";
    return "name" in answer
      ? tellAnswer((answer as PlaceRecord).name)
      : nameHealthEntry(answer as HealthEntry, language);
  };

  return (question: keyof IntroductionCallFormValues, tell?: (answer: unknown) => string | undefined) => {
    if (!(question in conflicts)) return undefined;
    const answer = conflicts[question];
    return t("onFileNow", { value: tell?.(answer) ?? tellAnswer(answer) });
  };
}
