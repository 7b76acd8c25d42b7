import { useRef } from "react";
import { ChangedMeanwhile } from "./ChangedMeanwhile";
import { type SaveOptions, saveChange } from "./saveChange";

/** `saveChange` for what stays open: each change begins from what the one before has stored, or has found stored by others. */
export function useSaveChange<Row extends object, Changes extends object>(
  record: Row,
  options: Omit<SaveOptions<Row, Changes>, "begun" | "wanted" | "untouched" | "send">,
) {
  const begun = useRef(record);

  const save = async (change: Pick<SaveOptions<Row, Changes>, "wanted" | "untouched" | "send">) => {
    try {
      begun.current = await saveChange({ ...options, ...change, begun: begun.current });
      return begun.current;
    } catch (error) {
      if (error instanceof ChangedMeanwhile && error.now) begun.current = error.now as Row;
      throw error;
    }
  };
  return { begun, save };
}
