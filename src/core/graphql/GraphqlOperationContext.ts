/** What a screen may say about one operation, in its `context`. */
export interface GraphqlOperationContext {
  /** An ID token used in place of the session's. */
  token?: string;
  /** Further headers of the request. */
  headers?: Record<string, string>;
  /**
   * Operations with the same key go out as one, the last, once nothing more has come for `debounceTimeout`; everybody
   * who waits gets its answer. So unless the key holds all variables the operation needs the fetch policy "no-cache":
   * the cache would keep that answer under the wrong variables.
   */
  debounceKey?: string;
  /** Milliseconds; absent or 0 means 300. */
  debounceTimeout?: number;
  /**
   * Whether it is sent again when no answer came. Updates and deletions are, unless this says no; what inserts is where it
   * does so under a key of its own, and says yes.
   */
  isHarmlessTwice?: boolean;
}

declare module "@apollo/client" {
  interface DefaultContext extends GraphqlOperationContext {}
}
