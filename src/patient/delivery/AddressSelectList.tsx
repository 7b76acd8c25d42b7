/*
 * Shows the addresses as radio buttons and lets the patient add one in a modal. The selection
 * belongs to the parent: clicks and new addresses both end in onChange, and selectedAddressId
 * comes back as the mark.
 */
import { useModal } from "@/kit/modals/useModal";
import { AddressList } from "../account/addresses/AddressList";
import type { address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import { NewDeliveryAddressModal } from "../account/addresses/NewDeliveryAddressModal";

interface AddressSelectListProps {
  addresses: readonly address_fieldsFragment[];
  defaultAddressId?: number | null;
  selectedAddressId?: number | null;
  onChange: (id: number) => void;
  /** A new address can become the default one. */
  onNewDefault?: (id: number) => void;
}

/** One of the patient's addresses, or a new one, which is chosen at once. */
export function AddressSelectList({
  addresses,
  defaultAddressId,
  selectedAddressId,
  onChange,
  onNewDefault,
}: AddressSelectListProps) {
  const [addAddress] = useModal(NewDeliveryAddressModal, {
    isSoleAddress: addresses.length === 0,
    // For a new default address with id 7, onNewDefault(7) runs before onChange(7), so the parent
    // knows of the default by the time the choice arrives.
    onSuccess: (id, isDefault) => {
      if (isDefault) onNewDefault?.(id);
      onChange(id);
    },
  });
  return (
    <AddressList
      addresses={addresses}
      defaultAddressId={defaultAddressId}
      getKind={({ id }) => ({ type: "radio-button", selected: id === selectedAddressId, onClick: () => onChange(id) })}
      onAdd={() => addAddress()}
    />
  );
}
