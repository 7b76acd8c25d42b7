/*
 * Turns calls from the screens into requests that go out through `sendRequest`. Most methods use
 * `call`, which adds the headers of `getHeaders` and writes a body as JSON; two use `postAsText`,
 * and the consent goes out without either helper. Where an id or hash belongs in a path,
 * `requestPath` encodes it, so a slash within it cannot start a new segment. A reply without
 * success arrives as an `HttpError`, which two methods translate for their callers and the others
 * pass on.
 */
import { getCurrentIdToken } from "../firebase/getCurrentIdToken";
import { getLanguage } from "../translation/getLanguage";
import { fail } from "../utilities/fail";
import { HttpError } from "./HttpError";
import { requestPath } from "./requestPath";
import { type Reply, sendRequest } from "./sendRequest";

export type FunctionsApi = ReturnType<typeof createFunctionsApi>;

/** An HTTP client for the cloud functions. `data` of a reply is its body. */
export interface FunctionsApiClient {
  /**
   * `Data` is the caller's word: the body is cast to it unchecked, and a reply of bare text
   * arrives as a string whatever the type says.
   */
  get: <Data = unknown>(path: string) => Promise<Reply<Data>>;
  delete: <Data = unknown>(path: string) => Promise<Reply<Data>>;
  post: <Data = unknown>(path: string, body?: object) => Promise<Reply<Data>>;
  put: <Data = unknown>(path: string, body?: object) => Promise<Reply<Data>>;
  patch: <Data = unknown>(path: string, body?: object) => Promise<Reply<Data>>;
}

interface PaysafeTransaction {
  invoice_id: number;
  /** Cents. */
  amount: number;
  payment_method: string;
  save_instrument: boolean;
  set_instrument_as_default: boolean;
  payment_token: string;
  idempotency_key: string;
}

interface PaysafeTransactionReply {
  /** "COMPLETED" means paid, "ERROR" refused; anything else is under way. */
  transaction_status?: string;
  error_code?: string | null;
  error_message?: string | null;
}

export interface PaysafeCard {
  id: string;
  status: string;
  cardBin: string;
  lastDigits: string;
  cardExpiry: { month: number; year: number };
  holderName: string;
  billingAddressId?: string | null;
  cardType: string;
  cardCategory?: string | null;
  paymentToken: string;
  defaultCardIndicator: boolean;
}

export interface PriceQuote {
  note?: string | null;
  line_items: {
    id: number;
    is_generic_of_id?: number | null;
    name: string;
    strength?: string | null;
    form?: string | null;
    quantity?: number | null;
    duration_in_months?: number | null;
    /** Cents. */
    total_amount?: number | null;
  }[];
}

const jsonContent = { "Content-Type": "application/json" };

/** The cloud functions as a screen calls them. Headers are read anew for each request. */
export function createFunctionsApi(getTenant: () => string) {
  const getHeaders = async (): Promise<Record<string, string>> => {
    // Language and tenant are read after this wait, so a tenant switched meanwhile still counts.
    // With nobody signed in the token is null, and the spread below adds no Authorization header
    // at all.
    const token = await getCurrentIdToken();
    return {
      "Accept-Language": getLanguage(),
      "X-Orpix-Tenant-Id": getTenant(),
      ...(token && { Authorization: `Bearer ${token}` }),
    };
  };

  // Later spreads win: `more` can replace a common header. Without a body, as in `get` and
  // `delete`, neither a content type nor a payload is sent.
  const call = async <Data>(method: string, path: string, body?: object, more: Record<string, string> = {}) =>
    sendRequest<Data>(path, {
      method,
      headers: { ...(await getHeaders()), ...(body && jsonContent), ...more },
      body: body && JSON.stringify(body),
    });

  /** These endpoints read JSON that is labelled as plain text, which spares the browser's question beforehand. */
  const postAsText = async <Data>(path: string, body: object) =>
    sendRequest<Data>(path, { method: "POST", headers: await getHeaders(), body: JSON.stringify(body) });

  // An empty uid counts as none: the header is then left out, not sent blank.
  const forPatient = (uid?: string): Record<string, string> => (uid ? { "patient-uid": uid } : {});

  const functionsApiClient: FunctionsApiClient = {
    get: (path) => call("GET", path),
    delete: (path) => call("DELETE", path),
    post: (path, body) => call("POST", path, body),
    put: (path, body) => call("PUT", path, body),
    patch: (path, body) => call("PATCH", path, body),
  };

  return {
    functionsApiClient,

    getSingleUseProfileToken: async (profileId?: string | null): Promise<string | undefined> => {
      // No profile, or an empty id, resolves to undefined without a request.
      if (!profileId) return undefined;
      const path = requestPath`/paysafe/single-use-profile-token/${profileId}`;
      return (await postAsText<{ paymentToken: string }>(path, {})).data.paymentToken;
    },

    /** "duplicate" when the same payment is under way or was made already. */
    processPaysafeTransaction: async (
      transaction: PaysafeTransaction | undefined,
    ): Promise<PaysafeTransactionReply | null | "duplicate"> => {
      if (!transaction) fail("Called processPaysafeTransaction with no transaction");
      try {
        return (await postAsText<PaysafeTransactionReply | null>("/paysafe/transaction", transaction)).data;
      } catch (error) {
        // Status 409 becomes an ordinary result, so callers must compare with "duplicate" before
        // they read `transaction_status`. Any other failure, a lost connection included, still
        // rejects.
        if (error instanceof HttpError && error.status === 409) return "duplicate";
        throw error;
      }
    },

    /** Rejects with the payment service's own error: `code`, and `fieldErrors` of `field` and `message`. */
    addCardToPaysafe: async (card: object): Promise<PaysafeCard> => {
      try {
        return (await call<PaysafeCard>("POST", "/paysafe/cards", card)).data;
      } catch (error) {
        // The body may be an object, bare text or null, hence the careful reading. A body of `{
        // error: { code: "x" } }` rejects with `{ code: "x" }`; a body of "Bad gateway" has no
        // `error`, so the `HttpError` itself is thrown on. Callers therefore can't count on one
        // error type.
        const reason = error instanceof HttpError ? (error.body as { error?: unknown } | null)?.error : undefined;
        throw reason ?? error;
      }
    },

    getPaysafeCreditCards: async (patientUid?: string) =>
      (await call<PaysafeCard[]>("GET", "/paysafe/cards", undefined, forPatient(patientUid))).data,

    deletePaysafeCardForPatient: async (patientUid: string, cardId: string) => {
      await call("DELETE", requestPath`/paysafe/cards/${cardId}`, undefined, forPatient(patientUid));
    },

    getXpedigoShipmentDetailsWithLabel: async (shipmentId: string | number) =>
      (await call("GET", `${requestPath`/xpedigo/shipments/${shipmentId}`}?with_label=1`)).data,

    getPriceQuoteById: async (id: string | number, hash: string) =>
      (await call<PriceQuote>("GET", requestPath`/priceQuote/${id}/${hash}`)).data,

    consentToPharmacyTransfer: async (token: string) => {
      // Goes past `call`, so no session token, tenant or language is sent along; the token given
      // here travels in the body.
      await sendRequest("/auth/consent", { method: "POST", headers: jsonContent, body: JSON.stringify({ token }) });
    },

    registerForProactiveIntroductionCall: async () => {
      await call("POST", "/patientHttp/proactiveIntroductionCall/register");
    },

    createPrescription: async (prescription: object, patientUid: string) => {
      // `patientUid` stands after the spread, so it wins over a field of that name in
      // `prescription`.
      await call("POST", "/patientHttp/createPrescription", { ...prescription, patientUid });
    },
  };
}
