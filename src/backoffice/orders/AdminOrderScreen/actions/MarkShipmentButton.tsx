/*
 * Runs a given mutation on one shipment and checks that it reached a row. The callers choose the
 * mutation, icon and text, while the loading state, minimum delay and error messages are the same
 * for them.
 */
import type { TypedDocumentNode } from "@apollo/client";
import { useMutation } from "@apollo/client/react";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";

interface MarkShipmentButtonProps {
  shipmentId: number;
  /**
   * A mutation fits if it takes the shipment's id alone and returns the updated rows. What the
   * rows contain doesn't matter, since just their number is looked at.
   */
  mutation: TypedDocumentNode<{ update_shipment: { returning: readonly unknown[] } | null }, { shipmentId: number }>;
  icon: ReactNode;
  primary?: boolean;
  children: ReactNode;
}

/** Tells what became of a parcel when the carrier doesn't. */
export function MarkShipmentButton({ shipmentId, mutation, icon, primary, children }: MarkShipmentButtonProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const [markShipment] = useMutation(mutation);

  const mark = async () => {
    // The delay is wrapped around the mutation's promise, and its answer is still what gets
    // checked below.
    const { data } = await withMinimumDelay(markShipment({ variables: { shipmentId } }));
    // A null result and an empty list are handled alike: no shipment was updated, and the user is
    // told that it was deleted meanwhile.
    if (!data?.update_shipment?.returning.length)
      throw new ChangedMeanwhile(null, undefined, t("shipment.deletedMeanwhile"));
  };

  return (
    <Button
      basic
      primary={primary}
      icon={icon}
      loading={isRunning}
      onClick={() => runAction(mark, { messages: { error: t("shipment.updateError") } })}
    >
      {children}
    </Button>
  );
}
