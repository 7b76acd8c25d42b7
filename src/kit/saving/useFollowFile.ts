import type { FieldValues, Path, UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { isSameValue } from "./recordChange";

/** How people read a value that isn't a text already. */
export type ValueTexts<Values extends FieldValues> = { [Name in keyof Values]?: (value: Values[Name]) => string };

/**
 * Returns how a form goes on from what somebody else has stored: what was typed stays, with what stands on file below it, and
 * the rest follows.
 */
export function useFollowFile<Values extends FieldValues>(
  form: UseFormReturn<Values>,
  describe: ValueTexts<Values> = {},
) {
  const { t } = useTranslation("common");

  return (before: Values, now: Values) => {
    const typed = form.getValues();
    const touched = (Object.keys(now) as Path<Values>[]).filter((name) => !isSameValue(typed[name], before[name]));
    form.reset(now);
    form.reset(
      { ...now, ...Object.fromEntries(touched.map((name) => [name, typed[name]])) },
      { keepDefaultValues: true },
    );
    for (const name of touched) {
      if (isSameValue(now[name], before[name]) || isSameValue(now[name], typed[name])) continue;
      const value = describe[name]?.(now[name]) ?? String(now[name] ?? "");
      form.setError(name, { type: "changedMeanwhile", message: t("onFileNow", { value: value || "–" }) });
    }
  };
}
