import { useLayoutEffect, useRef } from "react";

/** What was drawn last, for functions that are called later and were handed on earlier. */
export function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
