/*
 * Decides whether a shipment can be made for the order, and opens the form for it. The order is
 * turned into a parcel, the parcel into rates, and these together with the order's state into a
 * possible blocker. A blocker disables the button and is shown as a hint, while an unpaid invoice
 * only asks for a confirmation. Once the form is open, loading and failed rates are shown inside
 * it, so that it isn't unmounted and its entries aren't lost.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getOrderLocker } from "@/domain/delivery/orderPlace";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { PlusCircleIcon } from "@/kit/icons/pictures";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import { Paragraph } from "@/kit/typography/Paragraph";
import type { AdminOrder } from "../AdminOrder";
import { getNextStep } from "../getNextStep";
import { isOrderClosed } from "../lifecycle/orderPredicates";
import { useOrderState } from "../lifecycle/useOrderState";
import { OrderArrivalDateModal } from "../OrderArrivalDateModal";
import { type RateWithDetails, useShopRates } from "../useShopRates";
import { describeParcel } from "./parcel";

/**
 * Imported on demand, so the form's code is loaded separately from the button's.
 */
const CreateShipmentForm = lazyDialog(async () => (await import("./CreateShipmentForm")).CreateShipmentForm);

/** Makes a parcel of the order, or says why that can't be yet. */
export function NewShipmentButton({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const [isOpen, setIsOpen] = useState(false);
  const parcel = describeParcel(order);
  const { prioritizedRatesWithDetails, hasFailed, retry } = useShopRates(parcel);
  const hasDestination = Boolean(parcel.deliveryPostalCode);
  // Lockers don't open for every carrier.
  const locker = getOrderLocker(order);
  // Absent rates stay absent through the filter, so loading isn't mistaken for an empty list. If
  // nothing is left after filtering, the order is blocked as if no rate had been found.
  const rates = locker
    ? prioritizedRatesWithDetails?.filter(({ carrier }) => carrier !== "PUROLATOR")
    : prioritizedRatesWithDetails;
  const { blocker, isUnpaid } = useBlocker({ hasDestination, isLockerClosed: Boolean(locker?.deleted_at), rates });
  const isClosed = isOrderClosed(order.details);

  // Another destination has other rates: the form stays open while they come.
  if (!isOpen && hasFailed) return <RetryNotice onRetry={retry} />;
  // Without a postal code there is no waiting: the button appears at once, with the missing
  // address as its blocker.
  if (!isOpen && hasDestination && !rates) return <Loader size={40} delay={0} padding={0} />;

  const warning = isUnpaid ? t("shipment.shipmentLabelCreationBlocker.paymentRequired") : undefined;
  // A blocker takes precedence over the payment warning, since one hint is shown at a time.
  const hint = blocker ? t(`shipment.shipmentLabelCreationBlocker.${blocker}`) : warning;
  const open = () => {
    if (!warning || window.confirm(warning)) setIsOpen(true);
  };

  return (
    <>
      {hint && <Paragraph>{hint}</Paragraph>}
      {blocker === "ratesFilteredByCutoff" && !isClosed && (
        <Paragraph>
          <OrderArrivalDateModal order={order} triggerContent={t("shipment.changeArrivalDate")} />
        </Paragraph>
      )}
      <Button
        compact
        basic
        primary={getNextStep(order) === "ADD_SHIPMENT"}
        icon={<PlusCircleIcon />}
        disabled={isClosed || Boolean(blocker)}
        onClick={open}
      >
        {t("shipment.new")}
      </Button>
      {isOpen && (
        <CreateShipmentForm
          order={order}
          rates={rates}
          onRetryRates={hasFailed ? retry : undefined}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

interface Way {
  hasDestination: boolean;
  isLockerClosed: boolean;
  rates?: RateWithDetails[];
}

/**
 * The first match wins, from the order's stage to the locker, the address and the rates. An order
 * that isn't confirmed and has no address is reported as "notConfirmed".
 */
function useBlocker({ hasDestination, isLockerClosed, rates }: Way) {
  const stage = useOrderState((state) => {
    if (state.matches("CONFIRMATION")) return "notConfirmed";
    if (state.matches({ PRODUCTION_AND_BILLING: { PRODUCTION: "RENEWAL" } })) return "notRenewed";
    return undefined;
  });
  // Read before the first return, because hooks must run in the same order at every render. The
  // result is handed out only when nothing blocks.
  const isUnpaid = useOrderState((state) => state.matches({ PRODUCTION_AND_BILLING: { BILLING: "INVOICED" } }));
  if (stage) return { blocker: stage } as const;
  if (isLockerClosed) return { blocker: "lockerClosed" } as const;
  if (!hasDestination) return { blocker: "missingAddress" } as const;
  // Absent rates give undefined here, not 0, so they don't block while they are loading.
  if (rates?.length === 0) return { blocker: "ratesFilteredByCutoff" } as const;
  return { isUnpaid };
}
