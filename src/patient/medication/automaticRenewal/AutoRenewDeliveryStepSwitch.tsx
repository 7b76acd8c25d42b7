import { type ComponentProps, useState } from "react";
import { useIsPickUpAvailable } from "../../delivery/useIsPickUpAvailable";
import { AutoRenewDeliveryStep } from "./AutoRenewDeliveryStep";
import { AutoRenewFirstAddressStep } from "./AutoRenewFirstAddressStep";

type AutoRenewDeliveryStepSwitchProps = Omit<ComponentProps<typeof AutoRenewDeliveryStep>, "mode">;

/** The wizard's step about delivery. */
export function AutoRenewDeliveryStepSwitch({
  formData,
  extraData,
  onSubmit,
  ...actions
}: AutoRenewDeliveryStepSwitchProps) {
  const isPickUpAvailable = useIsPickUpAvailable();
  // The form stays until the wizard goes on, though the address is in the list before.
  const [needsAddress, setNeedsAddress] = useState(!isPickUpAvailable && extraData.patient.addresses.length === 0);
  const submitFirst: typeof onSubmit = (delivery) => {
    setNeedsAddress(false);
    return onSubmit(delivery);
  };
  return needsAddress ? (
    <AutoRenewFirstAddressStep {...actions} onSubmit={submitFirst} />
  ) : (
    <AutoRenewDeliveryStep mode="activate" formData={formData} extraData={extraData} {...actions} onSubmit={onSubmit} />
  );
}
