import { type FormEvent, useEffect, useRef } from "react";

/** Remembers in which fields somebody has typed. `hasSteps`: fields that are out of sight count as well. */
export function useTypedFields(hasSteps: boolean) {
  const container = useRef<HTMLDivElement>(null);
  const typed = useRef(new Set<Element>());

  // Nobody tells what is typed into a frame, such as that of a card's number: whoever was in it may have.
  useEffect(() => {
    const noteFrame = () => {
      const { activeElement } = document;
      if (activeElement?.tagName === "IFRAME" && container.current?.contains(activeElement)) {
        typed.current.add(activeElement);
      }
    };
    window.addEventListener("blur", noteFrame);
    return () => window.removeEventListener("blur", noteFrame);
  }, []);

  return {
    /** For the element around the fields. */
    fieldEvents: { ref: container, onInput: ({ target }: FormEvent) => typed.current.add(target as Element) },
    isAnyFilled: () =>
      [...typed.current].some(
        (field) => field.isConnected && (hasSteps || field.getClientRects().length > 0) && isFilled(field),
      ),
  };
}

function isFilled(field: Element) {
  // A search is nothing yet, but for what was found by it.
  if (field.matches("[role=combobox]")) return field.closest(`.${chosenMark}`) !== null;
  return (field as HTMLInputElement).value !== "";
}

/** The select widget's name for the box of its value, once it has one. */
const chosenMark = "select__value-container--has-value";
