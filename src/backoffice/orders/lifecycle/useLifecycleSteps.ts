/*
 * Builds two promise actors, one that confirms an order and one that changes a flag. Each does its
 * work inside runAction, which gets the failure text to show, and then throws if that work didn't
 * succeed, so that the actor rejects and its machine learns of it. Confirming can also read the
 * order back, to find out whether the confirmation was stored.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fromPromise } from "xstate";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { sleep } from "@/core/utilities/sleep";
import { getOrderAddress } from "@/domain/delivery/orderPlace";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useReadNow } from "@/kit/data/useReadNow";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import type { AdminOrder } from "../AdminOrder";
import { useOrderSave } from "../useOrderSave";
import type { ConfirmationMethod } from "./confirmationMethods";
import { GetOrderDetailsDocument, InsertOrderConfirmationDocument } from "./OrderLifecycle.generated";
import type { FlagChange } from "./orderMachine";
import { isOrderCancelled, isOrderConfirmed } from "./orderPredicates";

/** Long enough for the eye to see that something runs. */
const pause = 300;

/** The two steps that the lifecycle takes itself. Both tell when they fail, even if the order has changed meanwhile. */
export function useLifecycleSteps(order: AdminOrder) {
  const { id, delivery_type } = order;
  const { t } = useTranslation("adminOrders");
  const runAction = useAsyncAction();
  const ownUid = useOwnUid();
  const readDetails = useReadNow(GetOrderDetailsDocument, (data) => data.order_by_pk?.details);
  const [confirm] = useMutation(InsertOrderConfirmationDocument);
  const saveOrder = useOrderSave();

  // What is picked up goes to its locker.
  const address = getOrderAddress(order);
  const isAddressMissing = !address && delivery_type !== "PICK_UP";

  const confirmOrder = async (method: ConfirmationMethod) => {
    // Thrown inside the step, so the missing address is reported under its own text and no request
    // is sent.
    if (isAddressMissing) fail("The order has no address");
    await sleep(pause);
    const variables = {
      order_id: id,
      confirmed_by_uid: ownUid,
      confirmed_via: method,
      // Its patient may be moving it in this moment.
      address_id: address === order.address ? undefined : address?.id,
      order_status: "CONFIRMED",
    } as const;
    // The first function sends, and fails when no order comes back. The second reads the order and
    // answers whether it is confirmed. It asks about cancellation too, because confirmed_at alone
    // would also be set on an order that was confirmed and then cancelled.
    await sendOrFind(
      async () => (await confirm({ variables })).data?.update_order_by_pk ?? fail("The order wasn't confirmed"),
      async () => {
        const details = await readDetails({ id });
        return details && !isOrderCancelled(details) && isOrderConfirmed(details);
      },
    );
  };

  const updateFlag = async ({ flag, seen }: FlagChange) => {
    await sleep(pause);
    await saveOrder(seen, { flag });
  };

  const createStep = <Input>(take: (input: Input) => Promise<void>, failure: string) =>
    fromPromise<void, Input>(async ({ input }) => {
      // A failed action shows up here as a falsy answer. Without the throw the actor would
      // resolve, and the failure would pass for success.
      const isTaken = await runAction(() => take(input), { messages: { error: failure } });
      if (!isTaken) throw new Error(failure);
    });

  return {
    confirmOrder: createStep(confirmOrder, isAddressMissing ? t("patientHasNoAddress") : t("confirmationFailed")),
    updateFlag: createStep(updateFlag, t("flagFailed")),
  };
}
