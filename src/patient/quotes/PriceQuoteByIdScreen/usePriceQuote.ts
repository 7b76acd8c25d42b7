import { useEffect, useEffectEvent, useState } from "react";
import type { PriceQuote } from "@/core/functions/createFunctionsApi";
import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";

/** `quote` is undefined while it is on its way, and null when the link leads to none. */
export function usePriceQuote(id: string, hash: string) {
  const { getPriceQuoteById } = useFunctionsApi();
  const [quote, setQuote] = useState<PriceQuote | null>();
  const [error, setError] = useState<unknown>();

  const load = async () => {
    setError(undefined);
    try {
      const answer = await getPriceQuoteById(id, hash);
      // A sent quote may get another line, which has no name until staff have chosen its drug.
      setQuote(answer.line_items ? { ...answer, line_items: answer.line_items.filter(({ name }) => name) } : null);
    } catch (failure) {
      const isRefused = failure instanceof HttpError && failure.status < 500;
      if (isRefused) setQuote(null);
      else setError(failure);
    }
  };

  const begin = useEffectEvent(load);
  useEffect(() => void begin(), []);

  return { quote, error, retry: load };
}
