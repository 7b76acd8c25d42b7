import { useEffect, useEffectEvent } from "react";

/** Listens to what an embedded page tells this one. Only messages from exactly that origin count. */
export function useMessagesFrom(address: string | null | undefined, onMessage: (data: unknown) => void) {
  const receive = useEffectEvent(onMessage);

  useEffect(() => {
    if (!address) return;
    const { origin } = new URL(address);
    const handleMessage = (event: MessageEvent) => {
      if (event.origin === origin) receive(event.data);
    };
    window.addEventListener("message", handleMessage);
    return () => window.removeEventListener("message", handleMessage);
  }, [address]);
}
