/*
 * Answers GraphQL fields about payment cards by calling the payment service. `callCards` reads the
 * patient's profile id, then either lists cards or hands the change to `changeCards`; both ways
 * end in `pick`, which shapes a card as the document asks. What this code itself reads and writes
 * in the database is the profile id in the patient's row.
 */
import type { Database } from "../database/database";
import {
  CardRefusal,
  listCards,
  type PaymentCard,
  removeCard,
  setDefaultCard,
  storeCard,
} from "../services/paymentService";
import type { Caller } from "./identifyCaller";
import { OperationRefusal } from "./OperationRefusal";
import type { SelectedField, Selection } from "./Selection";

type Query = Database["query"];

export function isCardQuery({ name }: SelectedField) {
  return name === "get_paysafe_cards_for_patient" || name === "paysafe_card";
}

/** Root fields about the caller's saved cards, which the payment company keeps. The answer is JSON text. */
export async function callCards(caller: Caller, query: Query, field: SelectedField): Promise<string> {
  const selection = field.select("paysafe_card");
  const profileId = caller.role === "patient" ? await readProfile(query, caller) : undefined;
  if (isCardQuery(field))
    return JSON.stringify((await listCards(query, profileId)).map((card) => pick(selection, card)));

  if (caller.role !== "patient") throw new OperationRefusal("access-denied", `${field.name} is not open to you`);
  const card = await changeCards(caller, query, field, profileId);
  return JSON.stringify(card ? pick(selection, card) : null);
}

async function changeCards(
  caller: Caller,
  query: Query,
  { name, arguments: given }: SelectedField,
  profileId?: string,
) {
  if (name === "create_paysafe_card") {
    const { cardToken, defaultCardIndicator } = given.object as { cardToken: string; defaultCardIndicator?: boolean };
    return createCard(caller, query, cardToken, defaultCardIndicator, profileId);
  }
  // A patient without a profile has no card to change, so the answer is null, as for an unknown
  // id.
  if (!profileId) return undefined;
  const { id } = given.pk_columns as { id: string };
  // The id is looked up among the cards of the caller's own profile, so another patient's card is
  // simply not found.
  const card = (await listCards(query, profileId)).find((candidate) => candidate.id === id);
  if (!card) return undefined;
  if (name === "delete_paysafe_card_by_pk") {
    if (card.defaultCardIndicator)
      throw new OperationRefusal("constraint-violation", "The default card cannot be removed");
    return removeCard(query, profileId, id);
  }
  const { defaultCardIndicator: isDefault } = (given._set ?? {}) as { defaultCardIndicator?: boolean | null };
  if (isDefault) return setDefaultCard(query, profileId, id);
  // Only `false` on the present default is refused. A missing or null value, or `false` on another
  // card, changes nothing and returns the card as it is.
  if (isDefault === false && card.defaultCardIndicator) {
    throw new OperationRefusal("constraint-violation", "Choose another default card instead");
  }
  return card;
}

async function createCard(caller: Caller, query: Query, cardToken: string, isDefault = false, profileId?: string) {
  try {
    const stored = await storeCard(query, { profileId, cardToken, isDefault });
    // The first card brings a profile with it. Its id must be saved here, or `readProfile` would
    // find none at the next request.
    if (!profileId) {
      await query("update patient set paysafe_profile_id = $1 where uid = $2", [stored.profileId, caller.uid]);
    }
    return stored.card;
  } catch (error) {
    // Only a refusal of the card is turned into an answer for the client; a failed query, for
    // example, goes on unchanged.
    if (!(error instanceof CardRefusal)) throw error;
    const { code, message, fieldErrors } = error;
    throw new OperationRefusal("unexpected", message, { code, message, fieldErrors });
  }
}

async function readProfile(query: Query, { uid }: Caller) {
  const [patient] = await query<{ id: string | null }>("select paysafe_profile_id as id from patient where uid = $1", [
    uid,
  ]);
  return patient?.id ?? undefined;
}

/** What the document asks of a card. */
function pick(selection: Selection, card: PaymentCard) {
  const values: Record<string, unknown> = { ...card, __typename: "paysafe_card" };
  // Values are found by the field's name but returned under the selection's key, so one field can
  // appear under two aliases.
  return Object.fromEntries(
    [...selection.fields].map(([key, field]) => {
      if (field.name !== "cardExpiry") return [key, values[field.name]];
      const expiry: Record<string, unknown> = { ...card.cardExpiry, __typename: "paysafe_card_expiry" };
      const parts = [...field.select("paysafe_card_expiry").fields];
      return [key, Object.fromEntries(parts.map(([name, part]) => [name, expiry[part.name]]))];
    }),
  );
}
