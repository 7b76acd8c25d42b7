import { createHmac, timingSafeEqual } from "node:crypto";

/** The sign-in emulator issues and takes unsigned tokens; links of our own are signed with `key`. */
export function writeToken(payload: Record<string, unknown>, key?: string) {
  const text = `${encode({ alg: key ? "HS256" : "none", typ: "JWT" })}.${encode(payload)}`;
  return `${text}.${key ? sign(text, key) : ""}`;
}

/** What a token says, if it is one, good until a time to come and, where `key` is given, signed with it. */
export function readToken<Payload>(token: unknown, key?: string): Payload | undefined {
  if (typeof token !== "string") return undefined;
  const [header, payload, signature] = token.split(".");
  if (!header || !payload || signature === undefined) return undefined;
  if (key && !isSame(signature, sign(`${header}.${payload}`, key))) return undefined;
  try {
    const content = JSON.parse(Buffer.from(payload, "base64url").toString("utf8"));
    return typeof content.exp === "number" && content.exp > Date.now() / 1000 ? content : undefined;
  } catch {
    return undefined;
  }
}

function encode(value: unknown) {
  return Buffer.from(JSON.stringify(value)).toString("base64url");
}

function sign(text: string, key: string) {
  return createHmac("sha256", key).update(text).digest("base64url");
}

function isSame(one: string, other: string) {
  const [bytes, others] = [Buffer.from(one), Buffer.from(other)];
  return bytes.length === others.length && timingSafeEqual(bytes, others);
}
