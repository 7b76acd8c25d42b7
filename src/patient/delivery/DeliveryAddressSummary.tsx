/*
 * Shows a destination as a list row whose icon depends on the delivery type. Addresses and lockers
 * share the row, and the address lines are drawn the same way for both.
 */
import type { ReactNode } from "react";
import { AddressLines } from "@/domain/delivery/AddressLines";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { ListItem } from "@/kit/lists/ListItem";
import type { config_delivery_type_enum } from "@/schema/generated/enumerations";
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
  // A name is shown only for a pick-up whose destination has a non-empty one; a standard delivery
  // shows the address lines alone.
  const isPickUp = deliveryType === "PICK_UP";
  return (
    <ListItem icon={<NamedIcon name={isPickUp ? "pick-up" : "address"} />} rightContent={rightContent}>
      {isPickUp && "name" in address && address.name && <span>{address.name}</span>}
      <AddressLines address={address} />
    </ListItem>
  );
}
