import { type ComponentProps, useState } from "react";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import { ChooseDeliveryAddressModal } from "./ChooseDeliveryAddressModal";
import { PickUpOrDeliveryModal } from "./PickUpOrDeliveryModal";
import { useIsPickUpAvailable } from "./useIsPickUpAvailable";
import { type OrderChanges, type SeenOrder, useUpdateOrderMutation } from "./useUpdateOrderMutation";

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
  const updateOrder = useUpdateOrderMutation();
  const [seen] = useState(order);

  const save = async (wanted: OrderChanges) => {
    await updateOrder(seen, wanted);
    await onSaved();
  };

  if (!isPickUpAvailable) {
    return (
      <ChooseDeliveryAddressModal
        initialAddressId={initialAddressId}
        onSave={(address_id) =>
          save({ address_id, locker_id: null, delivery_type: config_delivery_type_enum.Standard })
        }
        onClose={onClose}
      />
    );
  }
  return (
    <PickUpOrDeliveryModal
      initialAddressId={initialAddressId}
      initialLockerId={initialLockerId}
      initialDeliveryType={order.delivery_type}
      onSave={(address_id, locker_id, delivery_type) =>
        save({ address_id, locker_id: locker_id ?? null, delivery_type })
      }
      onClose={onClose}
    />
  );
}
