import type { ComponentProps } from "react";
import { useBegun } from "@/kit/data/useBegun";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import { ChooseDeliveryAddressModal } from "./ChooseDeliveryAddressModal";
import { PickUpOrDeliveryModal } from "./PickUpOrDeliveryModal";
import { useIsPickUpAvailable } from "./useIsPickUpAvailable";
import { type OrderChanges, type SeenOrder, useUpdateOrderMutation } from "./useUpdateOrderMutation";

type Places = Pick<ComponentProps<typeof PickUpOrDeliveryModal>, "initialAddress" | "initialLocker">;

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
  initialAddress,
  initialLocker,
  onClose,
}: OrderDestinationModalProps) {
  const isPickUpAvailable = useIsPickUpAvailable();
  const updateOrder = useUpdateOrderMutation();
  const changeFromBegun = useBegun(order);

  const save = async (wanted: OrderChanges) => {
    await changeFromBegun((begun) =>
      updateOrder(begun, wanted, {
        delivery_type: begun.delivery_type,
        address_id: begun.address_id ?? initialAddress?.id,
        locker_id: wanted.locker_id && (begun.locker_id ?? initialLocker?.id),
      }),
    );
    await onSaved();
  };

  if (!isPickUpAvailable) {
    return (
      <ChooseDeliveryAddressModal
        initialAddressId={initialAddress?.id}
        onSave={(address_id) =>
          save({ address_id, locker_id: null, delivery_type: config_delivery_type_enum.Standard })
        }
        onClose={onClose}
      />
    );
  }
  return (
    <PickUpOrDeliveryModal
      initialAddress={initialAddress}
      initialLocker={initialLocker}
      initialDeliveryType={order.delivery_type}
      onSave={(address_id, locker_id, delivery_type) =>
        save({ address_id, locker_id: locker_id ?? null, delivery_type })
      }
      onClose={onClose}
    />
  );
}
