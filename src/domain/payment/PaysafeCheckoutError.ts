interface Refusal {
  error_code?: string | null;
  error_message?: string | null;
}

/** Codes of refusals that another try with the same card only makes worse. */
const finalCodes = ["3009", "3016", "3022"];

/** Why the payment service refused a payment, in its words. */
export class PaysafeCheckoutError extends Error {
  override readonly name = "PaysafeCheckoutError";
  readonly code: string;
  readonly displayMessage: string;

  constructor({ error_code, error_message }: Refusal) {
    const displayMessage = error_message ?? "unknown error";
    super(displayMessage);
    this.code = error_code ?? "unknown code";
    this.displayMessage = displayMessage;
  }

  get isFinal() {
    return finalCodes.includes(this.code);
  }
}
