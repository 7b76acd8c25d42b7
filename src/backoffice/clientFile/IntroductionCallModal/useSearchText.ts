import { useFormContext } from "react-hook-form";
import type { IntroductionCallFormValues } from "./IntroductionCallFormValues";

/**
 * Returns what tells the call of a text in one of its searches: the save waits until somebody has chosen from the list, or
 * taken the text back. `index` is for a question with several searches.
 */
export function useSearchText(question: "addressLine1" | "clinic" | "transferRequests", index = 0) {
  const { getValues, setValue, trigger, formState } = useFormContext<IntroductionCallFormValues>();
  const name = `${question}${index}`;

  return (newText: string) => {
    const { [name]: _, ...others } = getValues("searches");
    setValue("searches", newText ? { ...others, [name]: newText } : others);
    if (formState.isSubmitted) void trigger(question);
  };
}
