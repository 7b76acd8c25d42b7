/*
 * Shows the place an order is delivered to, with rows for a locker or for an address depending on
 * its delivery type. A button beside the title opens the modal that changes the place, and is
 * disabled while the order has a shipment that isn't lost. The locker rows also show the codes and
 * times of the reservation, which belongs to the shipment and not to the order. One carrier brings
 * a warning below the table.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { AddressLines } from "@/domain/delivery/AddressLines";
import { getOrderAddress, getOrderLocker } from "@/domain/delivery/orderPlace";
import { TextButton } from "@/kit/buttons/TextButton";
import { Notice } from "@/kit/feedback/Notice";
import { Tag } from "@/kit/feedback/Tag";
import { InfoIcon } from "@/kit/icons/pictures";
import { CardSection } from "@/kit/layout/Card";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type adminOrders from "@/translations/en/adminOrders.json";
import { type AdminOrder, getOrderShipment } from "../AdminOrder";
import { ModifyDeliveryAddressModal } from "./ModifyDeliveryAddressModal";
import { packageFormats } from "./packageFormats";
import { isPickedUp } from "./parcel";

/**
 * Taken from the keys of the English texts, so that a status can be used to build a translation
 * key. The cast further down isn't checked at run time.
 */
type LockerReservationStatus = keyof (typeof adminOrders)["shippingInfo"]["lockerReservationStatus"];

/** Where the order goes: to an address, or to a locker with its codes. Open to change as long as no parcel is on its way. */
export function ShippingInfo({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  // The modal is mounted only while this is true, so what was typed in it is dropped on closing
  // and it starts afresh the next time.
  const [isChanging, setIsChanging] = useState(false);
  // Lost shipments don't count: an order whose only shipment is lost gives undefined here, and its
  // place can be changed before the next one is made.
  const shipment = order.shipments.find(({ lost }) => !lost);
  // A shipment tells which carrier really has the parcel. Before there is one, the default rate of
  // the address stands in, and with neither no warning is shown.
  const carrier = shipment?.provider ?? getOrderAddress(order)?.default_shipment_rate?.carrier;

  return (
    <CardSection
      title={
        <>
          {t("shippingInfo.title")}{" "}
          <TextButton disabled={Boolean(shipment)} onClick={() => setIsChanging(true)}>
            {t("modifyDeliveryAddress.modify")}
          </TextButton>
        </>
      }
    >
      <DetailTable>
        <DetailRow title={t("shippingInfo.deliveryType")}>{t(`deliveryType.${order.delivery_type}`)}</DetailRow>
        {isPickedUp(order) ? <LockerRows order={order} /> : <AddressRows order={order} />}
      </DetailTable>
      {carrier === "CANADA_POST" && (
        <Notice type="warning" icon="warning">
          {t("shippingInfo.canadaPostWarning")}
        </Notice>
      )}
      {isChanging && (
        <ModifyDeliveryAddressModal
          order={order}
          packageDimensions={packageFormats.smallEnvelope}
          onClose={() => setIsChanging(false)}
        />
      )}
    </CardSection>
  );
}

function AddressRows({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const address = getOrderAddress(order);
  // An order without an address keeps one row with just its title.
  if (!address) return <DetailRow title={t("shippingInfo.address")} />;
  const { preferred_carrier, default_shipment_rate } = address;
  // The carrier preferred for the address beats the one of its default rate, and only then does
  // the tag of an override appear. With neither, the row shows a dash.
  const carrier = preferred_carrier ?? default_shipment_rate?.carrier;

  return (
    <>
      <DetailRow title={t("shippingInfo.id")}>{address.id}</DetailRow>
      <DetailRow title={t("shippingInfo.contactName")}>{address.contact_name}</DetailRow>
      <DetailRow title={t("shippingInfo.type")}>
        {address.type && t(`shippingInfo.addressType.${address.type}`)}
      </DetailRow>
      <DetailRow title={t("shippingInfo.address")}>
        <AddressLines address={address} unitLabel={t("shippingInfo.aptSuiteOrUnit")} />
      </DetailRow>
      <DetailRow title={t("shippingInfo.instructions")}>{address.instructions}</DetailRow>
      <DetailRow title={t("shippingInfo.defaultCarrier")}>
        {carrier ? t(`carrierEnum.${carrier}`) : "-"}{" "}
        {preferred_carrier && (
          <Tag type="info">
            <InfoIcon className="orpix-icon" /> {t("shipment.explicitOverride")}
          </Tag>
        )}
      </DetailRow>
    </>
  );
}

function LockerRows({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const locker = getOrderLocker(order);
  // May be a lost shipment, unlike the one that ShippingInfo looks for, so its reservation has to
  // be checked against the locker of the order.
  const shipment = getOrderShipment(order);
  // The order may go elsewhere since its parcel was lost.
  const isElsewhere = shipment?.lost && shipment.locker_reservation?.locker_id !== locker?.id;
  // Codes for one locker must not stand beside the address of another. If the lost parcel lay in
  // locker 3 and the order now goes to locker 5, the reservation is dropped and its codes, times
  // and status stay blank. A shipment that isn't lost keeps its reservation here without that
  // comparison.
  const reservation = isElsewhere ? undefined : shipment?.locker_reservation;
  // Gives back an empty moment as it is, so a parcel not yet deposited or picked up has no text in
  // that row.
  const describeMoment = (moment?: string | null) =>
    moment &&
    t("shippingInfo.dateDetailed", { on: formatDate(moment, language), at: formatDate(moment, language, "time") });

  return (
    <>
      <DetailRow title={t("shippingInfo.contactName")}>{locker?.name}</DetailRow>
      <DetailRow title={t("shippingInfo.address")}>
        {locker && <AddressLines address={locker} unitLabel={t("shippingInfo.aptSuiteOrUnit")} />}
      </DetailRow>
      <DetailRow title={t("shippingInfo.depositCode")}>{reservation?.deposit_code}</DetailRow>
      <DetailRow title={t("shippingInfo.pickUpCode")}>{reservation?.pickup_code}</DetailRow>
      <DetailRow title={t("shippingInfo.adminPickUpCode")}>{reservation?.admin_pickup_code}</DetailRow>
      <DetailRow title={t("shippingInfo.depositedAt")}>{describeMoment(reservation?.deposited_at)}</DetailRow>
      <DetailRow title={t("shippingInfo.pickedUpAt")}>{describeMoment(reservation?.picked_up_at)}</DetailRow>
      <DetailRow title={t("shippingInfo.status")}>
        {reservation?.status && (
          <Tag>{t(`shippingInfo.lockerReservationStatus.${reservation.status as LockerReservationStatus}`)}</Tag>
        )}
      </DetailRow>
    </>
  );
}
