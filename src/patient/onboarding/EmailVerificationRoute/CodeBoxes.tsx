/*
 * Shows a code as a row of one-character inputs, while the parent holds the text as an array with
 * one entry a box. Typing, pasting and Backspace each hand a new array of the same length to
 * onChange and then move the focus through the elements kept in boxes. The length of the array
 * decides how many boxes there are.
 */
import { type ClipboardEvent, type KeyboardEvent, useEffect, useRef } from "react";
import styles from "./CodeBoxes.module.css";

interface CodeBoxesProps {
  /** One character or an empty text for each box. */
  value: string[];
  onChange: (value: string[]) => void;
  label: string;
  errorId?: string;
  disabled: boolean;
}

/** A code is typed one digit a box, or pasted at once. */
export function CodeBoxes({ value, onChange, label, errorId, disabled }: CodeBoxesProps) {
  const boxes = useRef<(HTMLInputElement | null)[]>([]);

  // A disabled input cannot take the focus, so this waits until the boxes are enabled. It also
  // brings people back to the first box after a refused code.
  useEffect(() => {
    if (!disabled) boxes.current[0]?.focus();
  }, [disabled]);

  const put = (index: number, character: string) => {
    // An empty text passes, since that is how a box is cleared. A letter is dropped, and the box
    // keeps showing its old value.
    if (character && !/^\d$/.test(character)) return;
    onChange(value.map((current, position) => (position === index ? character : current)));
    if (character) boxes.current[index + 1]?.focus();
  };

  const handlePaste = (event: ClipboardEvent) => {
    event.preventDefault();
    // Mail programs like to copy blanks along.
    const text = event.clipboardData.getData("text/plain").replace(/\s/g, "");
    if (!/^\d/.test(text)) return;
    // A short text empties the remaining boxes: with six boxes, "12 34" fills the first four,
    // clears two and focuses the fourth, at index 3.
    onChange(value.map((_, index) => text[index] ?? ""));
    boxes.current[Math.min(text.length, value.length) - 1]?.focus();
  };

  const handleKeyDown = (event: KeyboardEvent, index: number) => {
    // In a filled box, or in the first one, the browser's own deleting is enough. In an empty box
    // the key clears the box before it and moves there.
    if (event.key !== "Backspace" || value[index] || index === 0) return;
    event.preventDefault();
    put(index - 1, "");
    boxes.current[index - 1]?.focus();
  };

  return (
    <fieldset className={styles.boxes} aria-label={label} aria-describedby={errorId}>
      {value.map((character, index) => (
        <input
          // biome-ignore lint/suspicious/noArrayIndexKey: the boxes stay where they are
          key={index}
          ref={(element) => {
            boxes.current[index] = element;
          }}
          id={`otp_${index}`}
          name={`otp_code_${index}`}
          aria-label={`${label} ${index + 1}`}
          aria-invalid={errorId ? true : undefined}
          type="text"
          inputMode="numeric"
          autoComplete="off"
          maxLength={1}
          disabled={disabled}
          value={character}
          onChange={(event) => put(index, event.target.value)}
          onFocus={(event) => event.target.select()}
          onKeyDown={(event) => handleKeyDown(event, index)}
          onPaste={handlePaste}
        />
      ))}
    </fieldset>
  );
}
