import { useEffect, useState } from "react";

/** True once the page has had time to show itself, for what nobody misses before. */
export function usePageIsIdle() {
  const [isIdle, setIsIdle] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsIdle(true), 3000);
    return () => clearTimeout(timer);
  }, []);

  return isIdle;
}
