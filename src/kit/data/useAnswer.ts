import { useEffect, useEffectEvent, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";

/**
 * What a service answers to a request, asked again as soon as the request is another one. There is no answer while it is on
 * its way, nor when it can't be had: then `hasFailed` says so.
 */
export function useAnswer<Answer extends NonNullable<unknown> | null>(
  /** Tells one request from the next. Without it nothing is asked. */
  request: string | undefined,
  ask: (request: string) => Promise<Answer>,
) {
  const [latest, setLatest] = useState<{ request: string; answer?: Answer }>();
  const [attempt, setAttempt] = useState(1);
  const start = useEffectEvent(ask);

  useEffect(() => {
    if (!request || !attempt) return;
    let isCurrent = true;
    const tell = (answer?: Answer) => isCurrent && setLatest({ request, answer });
    start(request).then(tell, (error) => {
      reportError(error);
      tell();
    });
    return () => {
      isCurrent = false;
    };
  }, [request, attempt]);

  const isAnswered = latest !== undefined && latest.request === request;
  return {
    answer: isAnswered ? latest.answer : undefined,
    hasFailed: isAnswered && latest.answer === undefined,
    retry: () => {
      setLatest(undefined);
      setAttempt(attempt + 1);
    },
  };
}
