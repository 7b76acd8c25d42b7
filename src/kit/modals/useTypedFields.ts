import { type FormEvent, useEffect, useRef } from "react";

/** Remembers in which fields somebody has typed. `hasSteps`: fields that are out of sight count as well. */
export function useTypedFields(hasSteps: boolean) {
  const container = useRef<HTMLDivElement>(null);
  /** Each with the form that it stands in. */
  const typed = useRef(new Map<Element, Element | null>());

  // Nobody tells what is typed into a frame, such as that of a card's number: whoever was in it may have.
  useEffect(() => {
    const noteFrame = () => {
      const { activeElement } = document;
      if (activeElement?.tagName === "IFRAME" && container.current?.contains(activeElement)) {
        typed.current.set(activeElement, null);
      }
    };
    window.addEventListener("blur", noteFrame);
    return () => window.removeEventListener("blur", noteFrame);
  }, []);

  const handleInput = ({ target }: FormEvent) => {
    const field = target as Element;
    typed.current.set(field, field.closest("form"));
  };
  return {
    /** For the element around the fields. */
    fieldEvents: { ref: container, onInput: handleInput },
    isAnyFilled: () =>
      [...typed.current].some(([field, form]) => {
        const place = findFilled(field, form);
        return place?.isConnected && (hasSteps || place.getClientRects().length > 0);
      }),
  };
}

/** The field, or what stands for it, unless it is empty. */
function findFilled(field: Element, form: Element | null) {
  if (!field.matches("[role=combobox]")) return (field as HTMLInputElement).value === "" ? null : field;
  // A search is nothing yet, but for what was found by it, which may even have taken its place.
  return field.isConnected ? field.closest(`.${chosenMark}`) : form;
}

/** The select widget's name for the box of its value, once it has one. */
const chosenMark = "select__value-container--has-value";
