import type { Role } from "../../firebase/tenantClaims";

export interface Given {
  /** Who runs it, where it is not the face's usual person. */
  as?: `${Role} ${string}` | "anonymous";
  variables?: Record<string, unknown>;
  /** Root fields whose answer is rightly empty. */
  empty?: string[];
}

/** A value that is looked up in the demo pharmacy. */
export class Found {
  constructor(readonly sql: string) {}
}

export const find = (sql: string) => new Found(sql);
