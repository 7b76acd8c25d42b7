import { type ComponentProps, useState } from "react";
import { ChooseDeliveryAddressModal } from "./ChooseDeliveryAddressModal";
import { PickUpOrDeliveryModal } from "./PickUpOrDeliveryModal";
import { useIsPickUpAvailable } from "./useIsPickUpAvailable";
import { useUnconfirmedOrderSave } from "./useUnconfirmedOrderSave";
import type { SeenOrder } from "./useUpdateOrderMutation";

type Places = Pick<ComponentProps<typeof PickUpOrDeliveryModal>, "initialAddressId" | "initialLockerId">;

interface OrderDestinationModalProps extends Places {
  order: SeenOrder;
  /** The carrier and its days come with the place. */
  onSaved: () => Promise<unknown>;
  onClose: () => void;
}

/** Moves an order to another address or, where that is offered, to a locker. */
export function OrderDestinationModal({
  order,
  onSaved,
  initialAddressId,
  initialLockerId,
  onClose,
}: OrderDestinationModalProps) {
  const isPickUpAvailable = useIsPickUpAvailable();
  const saveOrder = useUnconfirmedOrderSave();
  const [seen] = useState(order);

  const save: ComponentProps<typeof PickUpOrDeliveryModal>["onSave"] = async (address_id, locker_id, delivery_type) => {
    // Nobody has looked at the place of the other kind, which may be put away by now.
    const place = delivery_type === "PICK_UP" ? { locker_id } : { address_id, locker_id: null };
    await saveOrder(seen, { delivery_type, ...place });
    await onSaved();
  };

  if (!isPickUpAvailable) {
    return (
      <ChooseDeliveryAddressModal
        initialAddressId={initialAddressId}
        onSave={(addressId) => save(addressId, undefined, "STANDARD")}
        onClose={onClose}
      />
    );
  }
  return (
    <PickUpOrDeliveryModal
      initialAddressId={initialAddressId}
      initialLockerId={initialLockerId}
      initialDeliveryType={order.delivery_type}
      onSave={save}
      onClose={onClose}
    />
  );
}
