/*
 * Asks for confirmation, deletes the shipment, and then releases what was tied to it elsewhere.
 * The order is essential: the locker reservation and the tracking subscription are given up only
 * after the deletion is confirmed.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import type { Shipment } from "./parcel";
import { DeleteShipmentDocument } from "./Shipment.generated";

/** Takes a parcel back before the carrier has it. */
export function DeleteShipmentButton({ shipment }: { shipment: Shipment }) {
  const { t } = useTranslation("adminOrders");
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  const [deleteShipment] = useMutation(DeleteShipmentDocument);

  /** The parcel is gone by then: what fails here only costs a locker's door or a message too many. */
  const tellOthers = async ({ locker_reservation_id, provider, tracking_number }: Shipment) => {
    if (locker_reservation_id) {
      await functionsApiClient.delete(`/adminHttp/expedibox/reservations/${locker_reservation_id}`);
    }
    // Unsubscribing needs a tracking number and applies to these two carriers; other shipments
    // skip the call.
    if ((provider === "CANADA_POST" || provider === "PUROLATOR") && tracking_number) {
      await functionsApiClient.post("/shipEngine/tracking/unsubscribe", { carrier_code: provider, tracking_number });
    }
  };

  const remove = async () => {
    const { data } = await deleteShipment({ variables: { shipmentId: shipment.id } });
    // A mutation can answer without an error and yet have changed no row. An empty list therefore
    // counts as a failure, so that neither the success message nor the clean-up follows.
    if (!data?.update_shipment?.returning.length) fail("The shipment wasn't deleted");
    // Caught here, so a failed clean-up is reported but the user still sees the deletion as done.
    await tellOthers(shipment).catch(reportError);
  };

  return (
    <Button
      compact
      basic
      loading={isRunning}
      onClick={() =>
        window.confirm(t("shipment.deleteConfirmation")) &&
        runAction(() => withMinimumDelay(remove()), {
          messages: { success: t("shipment.deleted"), error: t("shipment.deleteError") },
        })
      }
    >
      {t("shipment.delete")}
    </Button>
  );
}
