import { useEffect, useEffectEvent } from "react";

/** Calls back when the application comes to the front again, or has got its network back. */
export function useReturnToApp(onReturn: () => void) {
  const handleReturn = useEffectEvent(() => {
    if (!document.hidden) onReturn();
  });
  useEffect(() => {
    const handle = () => handleReturn();
    document.addEventListener("visibilitychange", handle);
    window.addEventListener("online", handle);
    return () => {
      document.removeEventListener("visibilitychange", handle);
      window.removeEventListener("online", handle);
    };
  }, []);
}
