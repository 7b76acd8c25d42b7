import { randomUUID } from "node:crypto";
import type { Database } from "../database/database";
import { isLive, type Worker } from "./worker";

type Query = Database["query"];

/** A saved card as the payment company and the GraphQL type `paysafe_card` describe it. */
export interface PaymentCard {
  id: string;
  status: "ACTIVE";
  cardBin: string;
  lastDigits: string;
  cardExpiry: { month: number; year: number };
  holderName: string;
  billingAddressId: string | null;
  cardType: "AM" | "DC" | "DI" | "MC" | "VI";
  cardCategory: "CREDIT" | "DEBIT" | "PREPAID" | "UNKNOWN";
  paymentToken: string;
  nickName: string | null;
  defaultCardIndicator: boolean;
}

/** What the card fields and the checkout put into their one-time tokens. */
interface TokenContent {
  /** "decline" and "error" come from the buttons of the checkout. */
  outcome?: string;
  cardBin?: string;
  lastDigits?: string;
  cardType?: PaymentCard["cardType"];
  month?: number;
  year?: number;
}

/** A card that the payment company does not take. */
export class CardRefusal extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly fieldErrors?: { field: "card number" | "expiry date" | "cvv"; message: string }[],
  ) {
    super(message);
  }
}

const table = `
  create schema if not exists payment;
  create table if not exists payment.card (
    id uuid primary key,
    profile_id text not null,
    content jsonb not null,
    is_default boolean not null,
    created_at timestamptz not null default clock_timestamp()
  )`;

/** The company keeps its cards apart from the pharmacy's own tables. */
async function openCards(query: Query) {
  const [found] = await query<{ exists: boolean }>("select to_regclass('payment.card') is not null as exists");
  if (found?.exists) return;
  for (const statement of table.split(";")) await query(statement);
}

export async function listCards(query: Query, profileId: string | null | undefined): Promise<PaymentCard[]> {
  if (!profileId) return [];
  await openCards(query);
  const rows = await query<CardRow>("select * from payment.card where profile_id = $1 order by created_at, id", [
    profileId,
  ]);
  return rows.map(readCard);
}

/**
 * Saves the card of a one-time token, and opens a profile when there is none. The first card is the default one. A card that
 * its bank has renewed keeps its number, and takes the place of the stored one.
 */
export async function storeCard(
  query: Query,
  {
    profileId,
    cardToken,
    isDefault = false,
    holderName = "",
  }: { profileId?: string | null; cardToken: string; isDefault?: boolean; holderName?: string },
): Promise<{ profileId: string; card: PaymentCard }> {
  const token = readToken(cardToken);
  if (!token?.lastDigits) throw new CardRefusal("5068", "The card token is not valid");
  if (token.lastDigits === "0002") {
    throw new CardRefusal("3009", "The card was declined", [
      { field: "card number", message: "Your card issuer declined this card" },
    ]);
  }
  const profile = profileId ?? randomUUID();
  const known = await listCards(query, profile);
  const { cardBin = "", lastDigits, cardType = "VI", month = 12, year = 2030 } = token;
  const renewed = known.find((card) => card.cardBin === cardBin && card.lastDigits === lastDigits);
  if (renewed && year * 12 + month <= renewed.cardExpiry.year * 12 + renewed.cardExpiry.month) {
    throw new CardRefusal("7503", "Card number already in use");
  }
  const id = renewed?.id ?? randomUUID();
  const content = { cardBin, lastDigits, cardType, cardExpiry: { month, year }, holderName };
  const isFirst = known.length === 0;
  await openCards(query);
  if (isDefault) await query("update payment.card set is_default = false where profile_id = $1", [profile]);
  const [row] = await query<CardRow>(
    `insert into payment.card (id, profile_id, content, is_default) values ($1, $2, $3, $4)
     on conflict (id) do update set content = excluded.content, is_default = card.is_default or excluded.is_default
     returning *`,
    [id, profile, JSON.stringify(content), isDefault || isFirst],
  );
  return { profileId: profile, card: readCard(row!) };
}

export async function setDefaultCard(query: Query, profileId: string, id: string): Promise<PaymentCard | undefined> {
  await openCards(query);
  const rows = await query<CardRow>(
    `update payment.card set is_default = id = $2
     where profile_id = $1 and exists (select from payment.card where profile_id = $1 and id = $2) returning *`,
    [profileId, id],
  );
  const row = rows.find((card) => card.id === id);
  return row && readCard(row);
}

/** The oldest card that remains takes the place of the default one. */
export async function removeCard(query: Query, profileId: string, id: string): Promise<PaymentCard | undefined> {
  await openCards(query);
  const [row] = await query<CardRow>("delete from payment.card where profile_id = $1 and id = $2 returning *", [
    profileId,
    id,
  ]);
  if (row?.is_default) {
    await query(
      `update payment.card set is_default = true
       where id = (select id from payment.card where profile_id = $1 order by created_at, id limit 1)`,
      [profileId],
    );
  }
  return row && readCard(row);
}

/** What both profiles have stays in the second one, and so does the default card. */
export async function moveCards(query: Query, from: string, to: string) {
  if (from === to) return;
  await openCards(query);
  await query(
    `update payment.card c set profile_id = $2, is_default = false
     where profile_id = $1 and not exists (
       select from payment.card own
       where own.profile_id = $2 and own.content ->> 'cardBin' = c.content ->> 'cardBin'
         and own.content ->> 'lastDigits' = c.content ->> 'lastDigits')`,
    [from, to],
  );
}

interface Charge {
  /** The payment company's number of the payment, once it has decided. */
  transactionId: string | null;
  /** Null while it is under way. */
  status: "COMPLETED" | "ERROR" | null;
  errorCode: string | null;
  errorMessage: string | null;
  cardBrand: string | null;
  lastFourDigits: string | null;
}

/** Charges a saved card or a one-time token of the checkout. */
export async function charge(query: Query, token: string): Promise<Charge> {
  const content = token.startsWith("card.") ? await readSavedCard(query, token) : readToken(token);
  const [errorCode, errorMessage] = refuse(content) ?? [null, null];
  const isSlow = content?.lastDigits === "0010";
  return {
    transactionId: isSlow ? null : randomUUID(),
    status: errorCode ? "ERROR" : isSlow ? null : "COMPLETED",
    errorCode,
    errorMessage,
    cardBrand: content?.cardType ?? null,
    lastFourDigits: content?.lastDigits ?? null,
  };
}

/** Decides on the payments that are under way: all of them succeed. */
export const slowPayments: Worker = {
  follows: ["transaction"],
  work: async (query) => {
    await query(
      `update transaction
       set transaction_status = 'COMPLETED', transaction_id = gen_random_uuid(), transaction_time = now()
       where transaction_status is null and ${isLive("created_at")}`,
    );
  },
};

function refuse(content: TokenContent | undefined): [code: string, message: string] | undefined {
  if (!content) return ["5068", "The payment token is not valid"];
  if (content.outcome === "decline" || content.lastDigits === "0002") {
    return ["3022", "The card has been declined due to insufficient funds."];
  }
  if (content.outcome === "error") return ["3044", "The transaction has been declined. Try again later."];
  return undefined;
}

async function readSavedCard(query: Query, token: string): Promise<TokenContent | undefined> {
  await openCards(query);
  const [row] = await query<CardRow>("select * from payment.card where 'card.' || id = $1", [token]);
  return row?.content;
}

/** A one-time token such as the card fields make. */
export function createCardToken(content: TokenContent) {
  return `local.${Buffer.from(JSON.stringify(content)).toString("base64")}`;
}

function readToken(token: string): TokenContent | undefined {
  try {
    const content = JSON.parse(Buffer.from(token.replace(/^local\./, ""), "base64").toString("utf8"));
    return typeof content === "object" ? (content ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}

interface CardRow {
  id: string;
  profile_id: string;
  content: Pick<PaymentCard, "cardBin" | "lastDigits" | "cardType" | "cardExpiry" | "holderName">;
  is_default: boolean;
}

function readCard({ id, content, is_default }: CardRow): PaymentCard {
  return {
    id,
    status: "ACTIVE",
    cardCategory: "CREDIT",
    billingAddressId: null,
    nickName: null,
    ...content,
    paymentToken: `card.${id}`,
    defaultCardIndicator: is_default,
  };
}
