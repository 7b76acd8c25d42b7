import { useState } from "react";
import { keepDraft, readDraft } from "@/core/storage/drafts";

/** The state of a text that outlasts its page until it is sent. `name` says what it is about, for good. */
export function useDraft(name: string) {
  const [text, setText] = useState(() => readDraft(name));
  const change = (typed: string) => {
    keepDraft(name, typed);
    setText(typed);
  };
  return [text, change] as const;
}
