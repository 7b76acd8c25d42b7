/*
 * Derives the stage of an order from its row and says which events that stage accepts. From ROOT
 * the `always` transitions run on until no guard applies: a paid row without a shipment passes
 * confirmation, renewal, preparation and billing in one go and rests in PENDING_DELIVERY.
 * Production and billing go on side by side, and delivery begins when both are final. Confirming
 * and flagging wait for actors that are provided from outside, while RESET_CONTEXT puts in a new
 * row and starts over at ROOT.
 */
import { assertEvent, assign, fromPromise, type SnapshotFrom, setup } from "xstate";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_order_flag_enum } from "@/schema/generated/enumerations";
import type adminOrders from "@/translations/en/adminOrders.json";
import type { admin_order_detailsFragment } from "./AdminOrderDetails.generated";
import type { ConfirmationMethod } from "./confirmationMethods";
import { CONFIRMATION_FLAGS, PREPARATION_FLAGS, RENEWAL_FLAGS } from "./orderFlags";
import {
  isOrderCancelled,
  isOrderCancelledByAdmin,
  isOrderCancelledByClient,
  isOrderConfirmed,
  isOrderDelivered,
  isOrderPaid,
  isOrderRenewed,
  isOrderVerified,
} from "./orderPredicates";

interface OrderMachineContext {
  /**
   * Plays no part in finding the stage; only the guard of UPDATE_FLAG asks for it.
   */
  isAdmin: boolean;
  /** The one thing that the stage is derived from. */
  orderDetails: admin_order_detailsFragment;
}

export interface FlagChange {
  /** Null takes the flag away. */
  flag: config_order_flag_enum | null;
  /** The order as it stood when somebody chose. */
  seen: admin_order_detailsFragment;
}

/**
 * The first three carry data: RESET_CONTEXT replaces the whole context, and the other two start an
 * actor with what they bring.
 */
export type OrderLifecycleEvent =
  | { type: "RESET_CONTEXT"; context: OrderMachineContext }
  | { type: "CONFIRM_ORDER"; method: ConfirmationMethod }
  | ({ type: "UPDATE_FLAG" } & FlagChange)
  // These are only asked for: each button runs its own mutation, and the order's new row then tells the new stage.
  | { type: "CANCEL_ORDER" }
  | { type: "DELETE_ORDER" }
  | { type: "RESTORE_ORDER" }
  | { type: "MARK_AS_DELIVERED" }
  | { type: "MARK_AS_LOST" }
  | { type: "PRINT_SHIPMENT_LABEL" };

/**
 * Taken from the English texts, so a stage that names a key missing there doesn't compile.
 */
export type LifecycleText = keyof (typeof adminOrders)["lifecycle"];

/** What a stage shows in the order's banner. */
export interface OrderStageMeta {
  /** The order can't move on from here by itself. */
  notice?: { lifecycleTranslationKey: LifecycleText; type: "danger" | "warning"; icon: "warning" | "x" };
  flags?: {
    available: readonly config_order_flag_enum[];
    /** In place of a flag. */
    none: { lifecycleTranslationKey: LifecycleText; highlight: TagType };
  };
}

/**
 * The `{} as` values carry types only and are empty at run time. Both actors reject until
 * `provide` puts real ones in their place.
 */
const orderSetup = setup({
  types: {
    context: {} as OrderMachineContext,
    input: {} as OrderMachineContext,
    events: {} as OrderLifecycleEvent,
    meta: {} as OrderStageMeta,
    tags: {} as "processing",
  },
  actors: {
    confirmOrder: fromPromise<void, ConfirmationMethod>(notGiven),
    updateFlag: fromPromise<void, FlagChange>(notGiven),
  },
  guards: {
    // CANCEL_ORDER is handled at the root, so this guard alone decides in every stage, even in
    // DELETED.
    canCancel: ({ context }) => !isOrderCancelled(context.orderDetails),
    // A shipment or any money received rules out deleting. An amount of null counts as 0 and
    // passes, while 500 doesn't.
    canDelete: ({ context: { orderDetails } }) =>
      orderDetails.shipment_id === null && (orderDetails.invoice_paid_amount ?? 0) <= 0,
    // Null doesn't count as outdated; only true holds the label back.
    canPrintShipmentLabel: ({ context: { orderDetails } }) =>
      isOrderVerified(orderDetails) && orderDetails.invoice_outdated !== true,
    hasShipment: ({ context }) => context.orderDetails.shipment_id !== null,
    isAdmin: ({ context }) => context.isAdmin,
    // The opposite of `canCancel`, so no order allows CANCEL_ORDER and RESTORE_ORDER at once.
    isCancelled: ({ context }) => isOrderCancelled(context.orderDetails),
    isCancelledByAdmin: ({ context }) => isOrderCancelledByAdmin(context.orderDetails),
    isCancelledByPatient: ({ context }) => isOrderCancelledByClient(context.orderDetails),
    isConfirmed: ({ context }) => isOrderConfirmed(context.orderDetails),
    isDeleted: ({ context }) => context.orderDetails.deleted_at !== null,
    // ONGOING asks this before `isLost`. A shipment with the status DELIVERED that is also marked
    // as lost belongs in LOST, so the predicate has to say no to it.
    isDelivered: ({ context }) => isOrderDelivered(context.orderDetails),
    isLost: ({ context }) => context.orderDetails.shipment_is_lost === true,
    isPaidOrOverpaid: ({ context }) => isOrderPaid(context.orderDetails),
    // It may be unknown, which is neither.
    isProfileComplete: ({ context }) => context.orderDetails.is_profile_complete === true,
    // Only false leads to INCOMPLETE_PROFILE, which takes no flags. With null the order stays in
    // PENDING_CONFIRMATION, where a flag can be set but CONFIRM_ORDER is refused.
    isProfileIncomplete: ({ context }) => context.orderDetails.is_profile_complete === false,
    // Asked by production and by billing, so one renewal moves both: to PREPARATION on one side
    // and to INVOICED on the other.
    isRenewed: ({ context }) => isOrderRenewed(context.orderDetails),
    // Production asks this only in PREPARATION. A row that is verified but not yet renewed
    // therefore still waits in RENEWAL.
    isVerified: ({ context }) => isOrderVerified(context.orderDetails),
  },
});

/** While a flag is saved. A failure leads back to the stage as well: it can be tried again. */
const updatingFlag = <Stage extends string>(stage: Stage) =>
  ({
    tags: "processing",
    invoke: {
      id: "updateFlag",
      src: "updateFlag",
      // An invoked actor is given the event that led into its state. `assertEvent` narrows the
      // type and throws on any other, so UPDATE_FLAG has to stay the only way in. The event can be
      // passed on whole, as it has the `flag` and `seen` of a FlagChange.
      input: ({ event }: { event: OrderLifecycleEvent }) => {
        assertEvent(event, "UPDATE_FLAG");
        return event;
      },
      onDone: stage,
      onError: stage,
    },
  }) as const;

/**
 * Shared by three stages. The target is the name of a sibling, so each stage that uses this needs
 * its own UPDATING_FLAG beside it, which leads back to that stage.
 */
const updateFlag = { guard: "isAdmin", target: "UPDATING_FLAG" } as const;

/**
 * The life of an order: in which stage it is, and which steps it allows. The machine remembers nothing itself. Each new
 * row of the order resets it, and the stage is derived again from the start.
 */
export const orderMachine = orderSetup.createMachine({
  id: "order",
  // The input is the whole context, so a new machine finds its stage from the given row as it
  // starts, without a RESET_CONTEXT.
  context: ({ input }) => input,
  initial: "ROOT",
  on: {
    RESET_CONTEXT: { target: ".ROOT", actions: assign(({ event }) => event.context) },
    CANCEL_ORDER: { guard: "canCancel", target: ".ROOT" },
    DELETE_ORDER: { guard: "canDelete", target: ".ROOT" },
  },
  states: {
    ROOT: {
      always: [
        { guard: "isDeleted", target: "DELETED" },
        { guard: "isCancelledByAdmin", target: "ADMIN_CANCELLED" },
        { guard: "isCancelledByPatient", target: "PATIENT_CANCELLED" },
        { target: "CONFIRMATION" },
      ],
    },

    CONFIRMATION: {
      meta: {
        flags: {
          available: CONFIRMATION_FLAGS,
          none: { highlight: "warning", lifecycleTranslationKey: "PENDING_CONFIRMATION" },
        },
      },
      initial: "PENDING_CONFIRMATION",
      onDone: "PRODUCTION_AND_BILLING",
      states: {
        PENDING_CONFIRMATION: {
          always: [
            { guard: "isConfirmed", target: "CONFIRMED" },
            { guard: "isProfileIncomplete", target: "INCOMPLETE_PROFILE" },
          ],
          on: {
            CONFIRM_ORDER: { guard: "isProfileComplete", target: "CONFIRMING" },
            UPDATE_FLAG: updateFlag,
          },
        },
        UPDATING_FLAG: updatingFlag("PENDING_CONFIRMATION"),
        CONFIRMING: {
          tags: "processing",
          invoke: {
            id: "confirmOrder",
            src: "confirmOrder",
            // Only CONFIRM_ORDER leads here. Success moves the machine on to CONFIRMED while the
            // context still holds the old row. The next RESET_CONTEXT derives the stage anew, so
            // an order whose row doesn't show the confirmation by then falls back to
            // PENDING_CONFIRMATION.
            input: ({ event }) => {
              assertEvent(event, "CONFIRM_ORDER");
              return event.method;
            },
            onDone: "CONFIRMED",
            onError: "PENDING_CONFIRMATION",
          },
        },
        INCOMPLETE_PROFILE: {
          meta: {
            notice: { lifecycleTranslationKey: "INCOMPLETE_PROFILE", type: "warning", icon: "warning" },
          },
        },
        CONFIRMED: { type: "final" },
      },
    },

    PRODUCTION_AND_BILLING: {
      type: "parallel",
      onDone: "DELIVERY",
      states: {
        PRODUCTION: {
          initial: "RENEWAL",
          states: {
            RENEWAL: {
              meta: {
                flags: {
                  available: RENEWAL_FLAGS,
                  none: { highlight: "default", lifecycleTranslationKey: "RENEWAL_IN_PROGRESS" },
                },
              },
              initial: "RENEWAL_IN_PROGRESS",
              onDone: "PREPARATION",
              states: {
                RENEWAL_IN_PROGRESS: {
                  always: { guard: "isRenewed", target: "RENEWED" },
                  on: { UPDATE_FLAG: updateFlag },
                },
                UPDATING_FLAG: updatingFlag("RENEWAL_IN_PROGRESS"),
                RENEWED: { type: "final" },
              },
            },
            PREPARATION: {
              meta: {
                flags: {
                  available: PREPARATION_FLAGS,
                  none: { highlight: "default", lifecycleTranslationKey: "PREPARATION_IN_PROGRESS" },
                },
              },
              initial: "PREPARATION_IN_PROGRESS",
              onDone: "READY_FOR_DELIVERY",
              states: {
                PREPARATION_IN_PROGRESS: {
                  always: { guard: "isVerified", target: "VERIFIED" },
                  on: { UPDATE_FLAG: updateFlag },
                },
                UPDATING_FLAG: updatingFlag("PREPARATION_IN_PROGRESS"),
                VERIFIED: { type: "final" },
              },
            },
            READY_FOR_DELIVERY: { type: "final" },
          },
        },
        BILLING: {
          initial: "NOT_INVOICED",
          states: {
            // An order is due for billing once it is renewed, whether or not the invoice was written.
            NOT_INVOICED: { always: { guard: "isRenewed", target: "INVOICED" } },
            INVOICED: { always: { guard: "isPaidOrOverpaid", target: "PAID" } },
            PAID: { type: "final" },
          },
        },
      },
    },

    DELIVERY: {
      initial: "PENDING_DELIVERY",
      states: {
        PENDING_DELIVERY: { always: { guard: "hasShipment", target: "ONGOING" } },
        ONGOING: {
          always: [
            { guard: "isDelivered", target: "DELIVERED" },
            { guard: "isLost", target: "LOST" },
          ],
          on: {
            MARK_AS_DELIVERED: "DELIVERED",
            PRINT_SHIPMENT_LABEL: { guard: "canPrintShipmentLabel", target: "ONGOING", reenter: true },
          },
        },
        LOST: { on: { MARK_AS_DELIVERED: "DELIVERED" } },
        // Only what was said to have arrived is marked as lost.
        DELIVERED: { on: { MARK_AS_LOST: "LOST" } },
      },
    },

    ADMIN_CANCELLED: {
      meta: { notice: { lifecycleTranslationKey: "ADMIN_CANCELLED", type: "danger", icon: "x" } },
      on: { RESTORE_ORDER: { guard: "isCancelled", target: "ROOT" } },
    },
    PATIENT_CANCELLED: {
      meta: { notice: { lifecycleTranslationKey: "PATIENT_CANCELLED", type: "danger", icon: "x" } },
      on: { RESTORE_ORDER: { guard: "isCancelled", target: "ROOT" } },
    },
    DELETED: {
      meta: { notice: { lifecycleTranslationKey: "DELETED", type: "danger", icon: "x" } },
    },
  },
});

/** What all active stages show together; an inner one comes after the one around it. */
export function mergeStateMeta(state: SnapshotFrom<typeof orderMachine>): OrderStageMeta {
  // The merge is shallow, and a later stage wins where both set the same key. INCOMPLETE_PROFILE
  // adds its `notice` to the `flags` of CONFIRMATION, so both are returned. A stage without meta,
  // such as PENDING_DELIVERY, gives an empty object.
  return Object.assign({}, ...Object.values(state.getMeta()));
}

/** The page of an order says how these are done. */
async function notGiven(): Promise<never> {
  // Being async, this rejects instead of throwing at the caller. The invoking state then takes its
  // `onError` and the order returns to the stage it was in.
  throw new Error("The order's lifecycle runs without its page");
}
