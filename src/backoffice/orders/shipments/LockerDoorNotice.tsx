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
  const { t } = useTranslation("adminOrders");
  const title = t("expediboxDelivery");

  switch (availability.status) {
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
    default:
      return (
        <Notice
          type="danger"
          icon="x"
          title={title}
          actionButton={
            <Button type="button" compact critical onClick={onModify}>
              {t("modifyDeliveryAddress.modify")}
            </Button>
          }
        >
          {t("shipment.locker.noDoorAvailable")}
        </Notice>
      );
  }
}
