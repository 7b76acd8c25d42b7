import { useEffect, useState } from "react";

/**
 * Whether what is seen first has been painted. A page that takes long to draw leaves its rest for then, so that the press is
 * answered at once. With `isAtOnce` everything comes together, for whoever goes back to the place that they left.
 */
export function useIsPainted(isAtOnce: boolean, isThere = true) {
  const [isPainted, setIsPainted] = useState(isThere && isAtOnce);

  useEffect(() => {
    if (!isThere) return setIsPainted(false);
    // React would defer the rest by itself, but begin anew with each answer that arrives meanwhile.
    let timer: ReturnType<typeof setTimeout>;
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setIsPainted(true));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [isThere]);

  return isPainted;
}
