import { useRef } from "react";

/**
 * For what must not be there twice. A request without an answer may have done its work all the same: the next try looks
 * first whether `find` brings what the one before has made.
 */
export function useSendOnce() {
  const isUnanswered = useRef(false);

  return async <Sent, Found>(send: () => Promise<Sent>, find: () => Promise<Found>) => {
    const found = isUnanswered.current ? await find() : undefined;
    isUnanswered.current = true;
    const result = found ?? (await send());
    isUnanswered.current = false;
    return result;
  };
}
