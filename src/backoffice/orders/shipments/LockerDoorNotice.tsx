/*
 * Turns the state of the door check into a notice, or into nothing when there is no check to speak
 * of. The ways out depend on the state: a failed check can be repeated or avoided by changing the
 * delivery, while a lack of doors leaves only the change.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";
import type { LockerDoorAvailability } from "./useLockerDoorAvailability";

interface LockerDoorNoticeProps {
  lockerName?: string | null;
  availability: LockerDoorAvailability;
  /** Leads to another locker, or an address. */
  onModify: () => void;
}

/** Which door of the locker the parcel gets. */
export function LockerDoorNotice({ lockerName, availability, onModify }: LockerDoorNoticeProps) {
  const { t } = useTranslation(["adminOrders", "common"]);
  const title = t("expediboxDelivery");
  // Shared by the two danger notices. The explicit type keeps a click from submitting the form in
  // which the notice is shown.
  const modify = (
    <Button type="button" compact critical onClick={onModify}>
      {t("modifyDeliveryAddress.modify")}
    </Button>
  );

  // Switching on the status also narrows the type, which is what makes the door number readable in
  // its case.
  switch (availability.status) {
    case "none":
      return null;
    case "verifying":
      return (
        <Notice type="warning" icon="work-in-progress" title={title}>
          {t("shipment.locker.verifyingLockerAvailabilty")}
        </Notice>
      );
    case "available":
      return (
        <Notice type="success" icon="check" title={title}>
          {t("shipment.locker.deliveredTo", { locker: lockerName ?? "", door: availability.door })}
        </Notice>
      );
    case "unknown":
      return (
        <Notice
          type="danger"
          icon="x"
          title={title}
          actionButton={
            <>
              <Button type="button" compact basic onClick={availability.retry}>
                {t("common:tryAgain")}
              </Button>
              {modify}
            </>
          }
        >
          {t("common:unexpectedError")}
        </Notice>
      );
    case "unavailable":
      return (
        <Notice type="danger" icon="x" title={title} actionButton={modify}>
          {t("shipment.locker.noDoorAvailable")}
        </Notice>
      );
  }
}
