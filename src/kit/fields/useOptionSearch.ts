import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { GroupBase, OptionsOrGroups } from "react-select";
import { reportError } from "@/core/errorReporting/reportError";
import { sleep } from "@/core/utilities/sleep";

export interface OptionSearch<Option, Group extends GroupBase<Option>> {
  loadOptions: (text: string) => Promise<OptionsOrGroups<Option, Group>>;
  /** Keeps each answer for as long as the field lives. */
  cacheOptions?: boolean;
}

const pause = 300;

/**
 * Finds the options of a select for the text in it. With the first letter typed on, the hits of the text before are gone:
 * nobody takes what doesn't belong to their text, or what they haven't seen.
 */
export function useOptionSearch<Option, Group extends GroupBase<Option> = GroupBase<Option>>({
  loadOptions,
  cacheOptions,
}: OptionSearch<Option, Group>) {
  const { t } = useTranslation("common");
  type Options = OptionsOrGroups<Option, Group>;
  const [answer, setAnswer] = useState<{ options: Options; hasFailed?: boolean } | null>({ options: [] });
  const answers = useRef(new Map<string, Options>());
  const lastSearch = useRef(0);

  const search = async (text: string) => {
    lastSearch.current += 1;
    const thisSearch = lastSearch.current;
    setAnswer(text ? null : { options: [] });
    if (!text) return;
    const known = answers.current.get(text);
    try {
      // Known hits wait like others: the Enter key may come right after the last letter.
      if (known) await sleep(pause);
      const options = known ?? (await loadOptions(text));
      // The answer to a text that was typed on may be the one to another text.
      if (thisSearch !== lastSearch.current) return;
      if (cacheOptions) answers.current.set(text, options);
      setAnswer({ options });
    } catch (error) {
      reportError(error);
      if (thisSearch === lastSearch.current) setAnswer({ options: [], hasFailed: true });
    }
  };

  const searchProps = {
    options: answer?.options ?? [],
    isLoading: !answer,
    filterOption: null,
    // The spinner tells. The widget measures its list when it opens: only then may it have its height.
    loadingMessage: () => null,
    ...(answer?.hasFailed && { noOptionsMessage: () => t("unexpectedError") }),
  };
  return { search, searchProps };
}
