import type { ReactNode } from "react";
import { formatCity } from "@/domain/delivery/formatAddressDetail";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { ListItem } from "@/kit/lists/ListItem";
import { formatAddress } from "@/kit/places/formatAddress";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import type { address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import type { locker_fieldsFragment } from "./LockerFields.generated";

export type Destination = address_fieldsFragment | locker_fieldsFragment;

interface DeliveryAddressSummaryProps {
  address: Destination;
  deliveryType: config_delivery_type_enum;
  rightContent?: ReactNode;
}

/** A row of a list that says where something is delivered. */
export function DeliveryAddressSummary({ address, deliveryType, rightContent }: DeliveryAddressSummaryProps) {
  const isPickUp = deliveryType === config_delivery_type_enum.PickUp;
  return (
    <ListItem icon={<NamedIcon name={isPickUp ? "pick-up" : "address"} />} rightContent={rightContent}>
      {isPickUp && "name" in address && address.name && <span>{address.name}</span>}
      <span>{formatAddress(address)}</span>
      <span>{formatCity(address)}</span>
    </ListItem>
  );
}
