/*
 * Draws the button that fetches the label of a shipment and prints it. A click first runs the
 * check of useMayPrint, which may show an alert or a question and stops everything when it returns
 * false. After that printLabel fetches the label as text, turns it into a file, records the print
 * and opens it, in that order. The shipment comes in as a prop, while payment and verification are
 * read from the shared order state.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName } from "@/core/utilities/formatName";
import { formatOrderId } from "@/domain/displayIds";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { PrinterIcon } from "@/kit/icons/pictures";
import { preparePrint } from "@/kit/links/preparePrint";
import { isOrderVerified } from "../lifecycle/orderPredicates";
import { useOrderState } from "../lifecycle/useOrderState";
import type { Shipment } from "./parcel";
import { readLabel } from "./readLabel";
import { PrintShipmentLabelDocument } from "./Shipment.generated";

/** Prints what goes on the parcel. */
export function PrintLabelButton({ shipment }: { shipment: Shipment }) {
  const { t } = useTranslation("adminOrders");
  const adminId = useOwnUid();
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  const [noteLabelPrint] = useMutation(PrintShipmentLabelDocument);
  const mayPrint = useMayPrint(shipment);
  const orderId = useOrderState(({ context }) => context.orderDetails.id);

  const printLabel = async () => {
    const { data } = await functionsApiClient.get<string>(`/adminHttp/shipping/label?shipment_id=${shipment.id}`);
    // Prepared before the print is recorded: an answer that readLabel can't read throws here, so
    // it never leaves a shipment marked as printed.
    const print = await preparePrint(readLabel(data, `${t("shipment.label")} ${formatOrderId(orderId)}`));
    const { data: noted } = await noteLabelPrint({ variables: { shipmentId: shipment.id, adminId } });
    // An update that matches no row comes back without an error but with an empty list. Failing
    // here keeps the label from being printed with nobody on record for it.
    if (!noted?.update_shipment?.returning.length) fail("The print wasn't noted");
    await print();
  };

  return (
    <Button text primary icon={<PrinterIcon />} loading={isRunning} onClick={() => mayPrint() && runAction(printLabel)}>
      {t("shipment.label")}
    </Button>
  );
}

/** Returns the function that says why a label can't be printed yet, and asks when somebody may have done it already. */
function useMayPrint({ order, label_printed_at, label_printed_by }: Shipment) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const isUnpaid = useOrderState((state) => state.matches({ PRODUCTION_AND_BILLING: { BILLING: "INVOICED" } }));
  const isVerified = useOrderState(({ context }) => isOrderVerified(context.orderDetails));
  const isReady = useOrderState((state) => state.can({ type: "PRINT_SHIPMENT_LABEL" }));

  return () => {
    // An invoiced order is judged by its verification alone; for the others the state machine has
    // to accept PRINT_SHIPMENT_LABEL.
    if (isUnpaid ? !isVerified : !isReady) {
      const isOutdated = !isUnpaid && order?.invoices[0]?.outdated;
      window.alert(t(isOutdated ? "shipment.invoiceOutdated" : "shipment.servicesNotVerified"));
      return false;
    }
    if (isUnpaid) window.alert(t("shipment.paymentRequired"));
    if (!label_printed_at) return true;
    return window.confirm(
      t("shipment.alreadyPrintedBy", {
        fullName: formatName(label_printed_by ?? {}),
        date: formatDate(label_printed_at, language, "withTime"),
      }),
    );
  };
}
