import { useRef, useState } from "react";

/**
 * The text in a select that takes what was typed. The widget tells of a choice and of being left in one go, before the next
 * drawing: `typedNow` is never behind.
 */
export function useTypedText() {
  const [typed, setState] = useState("");
  const typedNow = useRef("");
  const setTyped = (text: string) => {
    typedNow.current = text;
    setState(text);
  };
  return { typed, setTyped, typedNow };
}
