import type { InMemoryCache } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useEffect, useRef } from "react";
import { untilIdle } from "@/core/utilities/untilIdle";

/** Staff keep one tab all day. The cache holds on to what it has made for each page, until it is told that the page is left. */
const pagesBetween = 50;
/** Milliseconds on one page, in which nobody is on the way elsewhere. */
const rest = 3_000;

/** Frees the memory of pages left behind, now and then while nothing else happens. */
export function useCacheRelief(pathname: string) {
  const client = useApolloClient();
  const pages = useRef(0);

  useEffect(() => {
    pages.current += 1;
    if (pages.current < pagesBetween) return;
    const timer = setTimeout(async () => {
      await untilIdle();
      // An answer that is on its way might never be shown: the next page is soon enough.
      if ([...client.getObservableQueries()].some((query) => query.getCurrentResult().loading)) return;
      (client.cache as InMemoryCache).gc({ resetResultCache: true });
      pages.current = 0;
    }, rest);
    return () => clearTimeout(timer);
  }, [pathname, client]);
}
