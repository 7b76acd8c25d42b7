import { useRef } from "react";
import { type Findable, sendOrFind } from "./sendOrFind";

/**
 * For what must not be there twice. A request without an answer may have done its work all the same: `find` looks for what
 * it has made at once, and when that can't be told either, before the next try.
 */
export function useSendOnce() {
  const isUnanswered = useRef(false);

  return async <Sent, Found extends Findable>(send: () => Promise<Sent>, find: () => Promise<Found>) => {
    const found = isUnanswered.current ? await find() : undefined;
    isUnanswered.current = true;
    const result = found ?? (await sendOrFind(send, find));
    isUnanswered.current = false;
    return result;
  };
}
