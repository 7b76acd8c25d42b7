/** A reply with a status other than success. Carries what the screens test, and nothing of the request. */
export class HttpError extends Error {
  override readonly name = "HttpError";

  constructor(
    message: string,
    readonly status: number,
    /** The reply's body: parsed when it was JSON, else its text. */
    readonly body: unknown,
  ) {
    super(message);
  }
}
