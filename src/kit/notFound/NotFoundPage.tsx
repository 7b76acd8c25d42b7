import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";

/** The last route of a switch; the page itself is loaded when somebody gets lost. */
export const NotFoundPage = lazyWithForceRefresh(async () => (await import("./NotFoundScreen")).NotFoundScreen);
