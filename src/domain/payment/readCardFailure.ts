/** By the ids of the elements that hold them. */
export type HostedField = "cardNumber" | "expiration" | "cvv";

export interface CardFailure {
  /** The fields that the payment service refuses, with its words. */
  fields: Partial<Record<HostedField, string>>;
  isAlreadyStored: boolean;
  /** The card's own bank said no: what was typed may well be right. */
  isDeclined: boolean;
  /** By the payment service. */
  isAnswered: boolean;
  /** The card is there already, or its answer got lost. */
  mayBeStored: boolean;
  message?: string;
}

const fieldsByName: Record<string, HostedField> = {
  "card number": "cardNumber",
  "expiry date": "expiration",
  cvv: "cvv",
};

/** Why the payment service did not take a card, whichever way its error came. */
export function readCardFailure(error: unknown): CardFailure {
  const reason = findReason(error);
  const code = String(reason?.code);
  const isAlreadyStored = code === "7503";
  const isAnswered = /^\d+$/.test(code);
  const fields = (reason?.fieldErrors ?? []).flatMap(({ field, message }) => {
    const name = fieldsByName[field.toLowerCase()];
    return name ? [[name, message]] : [];
  });
  return {
    fields: Object.fromEntries(fields),
    isAlreadyStored,
    isDeclined: /^3\d{3}$/.test(code),
    isAnswered,
    mayBeStored: isAlreadyStored || !isAnswered,
    message: reason?.displayMessage ?? reason?.message,
  };
}

interface Reason {
  code?: string;
  message?: string;
  displayMessage?: string;
  fieldErrors?: { field: string; message: string }[];
}

/** The data interface puts it beside its own error. */
function findReason(error: unknown): Reason | undefined {
  if (typeof error !== "object" || error === null) return undefined;
  const [graphqlError] = (error as { errors?: { extensions?: Reason }[] }).errors ?? [];
  return graphqlError?.extensions ?? (error as Reason);
}
