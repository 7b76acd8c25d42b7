import { z } from "zod";
import type { BackEnd } from "../backEnd";
import { type Call, Refusal } from "../door";
import { isInFolderOf } from "../firebase/isInFolderOf";
import type { IdTokenClaims } from "../firebase/signIn";
import type { Role } from "../firebase/tenantClaims";

/** A cloud function: what it returns is the answer's body, nothing is an empty answer. */
export type Endpoint = (request: EndpointRequest) => Promise<unknown>;

export interface EndpointRequest {
  call: Call;
  backEnd: BackEnd;
  caller: Caller;
  /** The parts of the path that its route leaves open. */
  parts: string[];
  language: "en" | "fr";
}

export interface Caller {
  /** Empty for somebody without a token. */
  uid: string;
  role: Role | undefined;
  claims: Partial<IdTokenClaims>;
}

/** Staff may act for everybody, a patient for the family. */
export async function requireOwn({ backEnd, caller }: EndpointRequest, uid: unknown) {
  if (caller.role === "admin") return;
  const [own] = await backEnd.database.query<{ yes: boolean }>("select $2 = any (family($1)) as yes", [
    caller.uid,
    String(uid ?? ""),
  ]);
  if (!own?.yes) throw new Refusal(403, "not-own", "This belongs to somebody else");
}

export function requireOwnFolder({ caller }: EndpointRequest, path: unknown): string {
  if (typeof path === "string" && isInFolderOf(caller.uid, path)) return path;
  throw new Refusal(403, "not-own", "This file belongs to somebody else");
}

/** What a call says, which must have this shape. */
export function readBody<Shape extends z.ZodType>({ json }: Call, shape: Shape): z.infer<Shape> {
  const { success, data, error } = shape.safeParse(json());
  if (!success) throw badInput(z.prettifyError(error));
  return data;
}

/** Some text that may be missing. */
export const optionalText = z.string().nullish();

/** An address as accounts keep it. */
export function readEmail(typed: string) {
  const email = typed.trim().toLowerCase();
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) throw badInput("This is no e-mail address");
  return email;
}

export function badInput(message: string): Refusal {
  return new Refusal(400, "bad-input", message);
}

export function unknown(message: string): Refusal {
  return new Refusal(404, "unknown", message);
}
