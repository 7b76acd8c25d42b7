import { useEffectEvent, useLayoutEffect, useState } from "react";
import type { LateCode } from "./LateCode";

interface Arrival<Value> {
  value?: Value;
  error?: unknown;
}

/**
 * Fetches the code and draws again as soon as it is there. React's own way (`lazy`) holds it back for a third of a second
 * once it has shown a sign of loading, and never tries again after a failure.
 */
export function useLateCode<Value>(code: LateCode<Value>, fetch = () => code.fetch()) {
  const [arrival, setArrival] = useState<Arrival<Value>>({ value: code.value });
  const [attempt, setAttempt] = useState(0);

  const isThere = Boolean(arrival.value);

  const begin = useEffectEvent(fetch);
  useLayoutEffect(() => {
    if (isThere) return;
    let isGone = false;
    const arrive = (next: Arrival<Value>) => {
      if (!isGone) setArrival(next);
    };
    begin().then(
      (value) => arrive({ value }),
      (error) => arrive({ error }),
    );
    return () => {
      isGone = true;
    };
  }, [attempt, isThere]);

  const retry = () => {
    setArrival({});
    setAttempt(attempt + 1);
  };
  return { ...arrival, retry };
}
