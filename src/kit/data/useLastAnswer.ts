import { useState } from "react";

/** The last answer and the question that it belongs to: it stays while the next one is on its way. */
export function useLastAnswer<Data>(key: string, data: Data | undefined) {
  const [last, setLast] = useState<{ key: string; data: Data }>();
  if (!data || (last?.key === key && last.data === data)) return last;
  const answer = { key, data };
  setLast(answer);
  return answer;
}
