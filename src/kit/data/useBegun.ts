import { useRef } from "react";
import { ChangedMeanwhile } from "./ChangedMeanwhile";

/**
 * For what stays open, and saves again and again: each change begins from what the one before has stored, or has found
 * stored by somebody else.
 *
 *     const changeFromBegun = useBegun(order);
 *     await changeFromBegun((begun) => saveChange({ begun, … }));
 */
export function useBegun<Row extends object>(record: Row) {
  const begun = useRef(record);

  return async (change: (begun: Row) => Promise<Row>) => {
    try {
      begun.current = await change(begun.current);
      return begun.current;
    } catch (error) {
      if (error instanceof ChangedMeanwhile && error.now) begun.current = error.now as Row;
      throw error;
    }
  };
}
