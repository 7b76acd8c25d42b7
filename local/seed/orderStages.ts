/**
 * Describes the state of an order as plain data, a status with the facts that come with it, and
 * names each such state for use elsewhere. The later stages are built by spreading an earlier one
 * and overriding or adding fields, so a change to an early constant reaches every stage spread
 * from it. Two fields can therefore disagree with a first guess: the status often stays the same
 * while flag, invoice or shipment move on.
 */
export interface OrderStage {
  status: string;
  flag?: string;
  isConfirmed?: boolean;
  /** The pharmacy management system has filled every line. */
  isFilled?: boolean;
  isVerified?: boolean;
  invoice?: "ON_HOLD" | "OVERPAID" | "PAID" | "PAYMENT_ERROR" | "PENDING" | "PROCESSING";
  isManual?: boolean;
  isOutdated?: boolean;
  shipment?: "DELIVERED" | "LOST" | "OUT_FOR_DELIVERY" | "PENDING" | "SHIPPED";
  isLabelPrinted?: boolean;
  cancelledBy?: "staff" | "patient";
  isDeleted?: boolean;
}

const pending: OrderStage = { status: "PENDING" };
const confirmed: OrderStage = { status: "CONFIRMED", isConfirmed: true };
/**
 * The status stays CONFIRMED from here through verified and paid; only prepared replaces it.
 */
const filled: OrderStage = { ...confirmed, isFilled: true };
const verified: OrderStage = { ...filled, isVerified: true };
const paid: OrderStage = { ...verified, invoice: "PAID" };
const prepared: OrderStage = { ...paid, status: "PREPARED", shipment: "PENDING" };
/**
 * Ends up as status PREPARED, confirmed, filled, verified, invoice PAID, label printed, shipment
 * SHIPPED: the spread must come first, or its PENDING would win over SHIPPED.
 */
const shipped: OrderStage = { ...prepared, isLabelPrinted: true, shipment: "SHIPPED" };

/** Every stage in which a screen can show an order, in the order of its life. */
export const orderStages = {
  pending,
  contacted: { ...pending, flag: "CONTACTED_FOR_CONFIRMATION" },
  asynchronous: { status: "ASYNCHRONOUS_ORDER" },
  confirmed,
  waitingOnClient: { ...confirmed, flag: "WAITING_ON_CLIENT" },
  waitingOnPharmacist: { ...confirmed, flag: "WAITING_ON_PHARMACIST" },
  waitingOnPrescription: { ...confirmed, flag: "WAITING_ON_PRESCRIPTION" },
  renewalTooEarly: { ...confirmed, flag: "RENEWAL_TOO_EARLY" },
  insuranceError: { ...confirmed, flag: "INSURANCE_ERROR" },
  filled,
  missingProduct: { ...filled, flag: "MISSING_PRODUCT" },
  evaluationRequired: { ...filled, flag: "EVALUATION_REQUIRED" },
  verified,
  invoiced: { ...verified, invoice: "PENDING" },
  invoicedByHand: { ...verified, invoice: "PENDING", isManual: true },
  invoiceOnHold: { ...verified, invoice: "ON_HOLD" },
  paymentInProcess: { ...verified, invoice: "PROCESSING" },
  paymentFailed: { ...verified, invoice: "PAYMENT_ERROR" },
  outdated: { ...verified, invoice: "PENDING", isOutdated: true },
  paidEarly: { ...filled, invoice: "PAID" },
  paid,
  overpaid: { ...verified, invoice: "OVERPAID" },
  prepared,
  labelPrinted: { ...prepared, isLabelPrinted: true },
  shipped,
  outForDelivery: { ...shipped, shipment: "OUT_FOR_DELIVERY" },
  delivered: { ...shipped, shipment: "DELIVERED" },
  lost: { ...shipped, shipment: "LOST" },
  cancelledByPatient: { status: "CLIENT_CANCELLED", cancelledBy: "patient" },
  cancelledByStaff: { ...confirmed, status: "ADMIN_CANCELLED", cancelledBy: "staff" },
  deleted: { ...pending, isDeleted: true },
} satisfies Record<string, OrderStage>;

/**
 * Follows the keys above by itself, since satisfies checks the shape of each stage without
 * widening the keys to string.
 */
export type OrderStageName = keyof typeof orderStages;

/** A moment so many days before the end of the order. */
export type Step = (daysBefore: number, time?: string) => string;
