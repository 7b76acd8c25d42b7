/*
 * Describes, as plain data, the queries and mutations that stand beside the tables: arguments with
 * their GraphQL types, the type returned, and whether the answer is a list or may be null. An
 * exclamation mark inside an argument's type makes that argument required. Entries that differ
 * only in name or returned type come from two builders below the array; they have to stay function
 * declarations, which are hoisted, since constants would not be set yet when the array is filled.
 */
import type { RootFunction } from "./model";

/** Searches and calls about saved cards: root fields that are no tables. */
export const rootFunctions: RootFunction[] = [
  search("search_patient", "patient"),
  search("search_acquired_patient", "acquired_patient"),
  search("search_order", "order"),
  search("search_price_quote", "price_quote"),
  search("search_fax", "fax"),
  search("search_form_consultation_and_follow_up", "form_consultation_and_follow_up"),
  search("search_drug", "drug"),
  search("search_drug_equivalence", "drug_equivalence"),
  {
    name: "price_for_din",
    kind: "query",
    args: { din: "String", quantity: "Int" },
    returns: "price_quote_line_item",
    list: true,
    nullable: false,
  },
  cardList("get_paysafe_cards_for_patient"),
  // Never sent: documents name it to write cards into the client's cache.
  cardList("paysafe_card"),
  {
    name: "create_paysafe_card",
    kind: "mutation",
    args: { object: "create_paysafe_card_input!" },
    returns: "paysafe_card",
    list: false,
    nullable: false,
  },
  {
    name: "update_paysafe_card_by_pk",
    kind: "mutation",
    args: { pk_columns: "paysafe_card_pk_columns_input!", _set: "paysafe_card_set_input" },
    returns: "paysafe_card",
    list: false,
    nullable: true,
  },
  {
    name: "delete_paysafe_card_by_pk",
    kind: "mutation",
    args: { pk_columns: "paysafe_card_pk_columns_input!" },
    returns: "paysafe_card",
    list: false,
    nullable: true,
  },
];

/**
 * `search_drug` with `drug` gives a query that takes one optional text and answers with a list of
 * `drug`, not null.
 */
function search(name: string, returns: string): RootFunction {
  return { name, kind: "query", args: { search: "String" }, returns, list: true, nullable: false };
}

/**
 * The row type is fixed and no argument is taken, so the name is all that varies.
 */
function cardList(name: string): RootFunction {
  return { name, kind: "query", args: {}, returns: "paysafe_card", list: true, nullable: false };
}
