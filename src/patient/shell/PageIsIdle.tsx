import { createContext, type ReactNode, useContext, useEffect, useState } from "react";

const PageIsIdle = createContext(false);

/** Gives the first page time to show itself, and then lets all at once ask for what nobody misses before. */
export function PageIsIdleProvider({ children }: { children: ReactNode }) {
  const [isIdle, setIsIdle] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsIdle(true), 3000);
    return () => clearTimeout(timer);
  }, []);

  return <PageIsIdle value={isIdle}>{children}</PageIsIdle>;
}

export function usePageIsIdle() {
  return useContext(PageIsIdle);
}
