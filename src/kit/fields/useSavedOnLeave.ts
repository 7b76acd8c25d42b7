import { type ChangeEvent, type KeyboardEvent, useState } from "react";

interface SavedOnLeaveOptions {
  saved: string;
  /** Settles when the text is stored, or wasn't: then `false` keeps it in the field, to be tried again. */
  save: (text: string) => Promise<unknown>;
  /** What may stand in the field while somebody types. */
  accepts?: (text: string) => boolean;
}

/** Props of a text field in a table that saves what was typed once somebody leaves it, or presses Enter. */
export function useSavedOnLeave({ saved, save, accepts }: SavedOnLeaveOptions) {
  const [typed, setTyped] = useState<string>();
  const [isUnsaved, setIsUnsaved] = useState(false);

  const leave = async () => {
    const isChanged = typed !== undefined && typed !== saved;
    const isLost = isChanged && (await save(typed)) === false;
    setIsUnsaved(isLost);
    // Somebody may have come back meanwhile and typed on.
    if (!isLost) setTyped((current) => (current === typed ? undefined : current));
  };

  return {
    value: typed ?? saved,
    "aria-invalid": isUnsaved,
    onChange: ({ target }: ChangeEvent<HTMLInputElement>) => {
      if (!accepts || accepts(target.value)) setTyped(target.value);
    },
    onBlur: leave,
    onKeyDown: (event: KeyboardEvent<HTMLInputElement>) => {
      if (event.key === "Enter") event.currentTarget.blur();
    },
  };
}
