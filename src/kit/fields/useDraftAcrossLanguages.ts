import { useEffect } from "react";
import type { FieldValues, Path, UseFormReturn } from "react-hook-form";
import { getLanguage } from "@/core/translation/getLanguage";

const drafts = new Map<string, FieldValues>();

/** A change of the language builds the public pages anew: hands what was typed on to the same form of the new page. */
export function useDraftAcrossLanguages<Values extends FieldValues>(
  formName: string,
  { getValues, setValue }: Pick<UseFormReturn<Values>, "getValues" | "setValue">,
) {
  useEffect(() => {
    const language = getLanguage();
    for (const [name, value] of Object.entries(drafts.get(formName) ?? {})) {
      setValue(name as Path<Values>, value, { shouldDirty: true });
    }
    drafts.delete(formName);
    return () => {
      if (getLanguage() !== language) drafts.set(formName, getValues());
    };
  }, [formName, getValues, setValue]);
}
