/*
 * Gives the errors of the API a code that clients can act on; `toOperationRefusal` turns whatever
 * was thrown into such an error.
 */
import { GraphQLError } from "graphql";

type RefusalCode =
  "invalid-jwt" | "access-denied" | "validation-failed" | "constraint-violation" | "data-exception" | "unexpected";

/** An answer of the API that is an error; clients react to its code. */
export class OperationRefusal extends GraphQLError {
  constructor(code: RefusalCode, message: string, more: Record<string, unknown> = {}) {
    super(message, { extensions: { code, ...more } });
  }
}

interface PostgresError extends Error {
  code?: string;
  query?: string;
}

const violations: Record<string, string> = {
  "23502": "Not-NULL violation",
  "23503": "Foreign key violation",
  "23505": "Uniqueness violation",
  "23514": "Check constraint violation",
};

export function toOperationRefusal(error: unknown): GraphQLError {
  if (error instanceof GraphQLError) return error;
  const { code = "", message, query = "" } = error as PostgresError;
  // The first two characters name the class of a Postgres error: 23505 gives "Uniqueness
  // violation." and the message, while a code of class 23 that isn't listed stands for itself.
  if (code.startsWith("23"))
    return new OperationRefusal("constraint-violation", `${violations[code] ?? code}. ${message}`);
  if (code === "54000") return new OperationRefusal("validation-failed", message);
  if (code.startsWith("22")) return new OperationRefusal("data-exception", message);
  // Only what no case above foresaw is logged, with its query.
  console.error(`[graphql] ${message}`, query);
  return new OperationRefusal("unexpected", message);
}
