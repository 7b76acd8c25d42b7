/** What somebody wanted to pay, or to pay with, has changed since they saw it. Nothing was charged. */
export class PaymentNotTried extends Error {
  override readonly name = "PaymentNotTried";

  constructor(
    /** Under `adminOrders`. */
    readonly reason: "paymentNotDue" | "paymentUnderWay" | "paymentCardRemoved" = "paymentNotDue",
  ) {
    super(reason);
  }
}
