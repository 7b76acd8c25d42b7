/*
 * Lets staff choose between the patient's addresses and the lockers that have room for the
 * package, and saves the choice to the order. What is selected is the order's destination as the
 * window opened, overlaid with the choices made since. Saving starts from that same early copy,
 * whereas the list of addresses comes from the current order. The lockers are fetched for the
 * package's dimensions, and their absence, failure or emptiness each has its own display.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { AddressLines } from "@/domain/delivery/AddressLines";
import { LockerLabel } from "@/domain/delivery/LockerLabel";
import { LockersMap } from "@/domain/delivery/LockersMap";
import { getOrderAddress } from "@/domain/delivery/orderPlace";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { useAnswer } from "@/kit/data/useAnswer";
import { Loader } from "@/kit/feedback/Loader";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { Modal } from "@/kit/modals/Modal";
import { formatAddress } from "@/kit/places/formatAddress";
import { Resting } from "@/kit/saving/Resting";
import type { AdminOrder } from "../AdminOrder";
import { useOrderSave } from "../useOrderSave";
import styles from "./ModifyDeliveryAddressModal.module.css";
import type { PackageDimensions } from "./packageFormats";
import { isPickedUp } from "./parcel";

interface ModifyDeliveryAddressModalProps {
  order: AdminOrder;
  /** Only lockers with a door for it are offered. */
  packageDimensions: PackageDimensions;
  onClose: () => void;
}

interface Destination {
  isPickUp: boolean;
  addressId?: number;
  lockerId?: string;
}

/** Sends an order to another address, or to a locker. */
export function ModifyDeliveryAddressModal({ order, packageDimensions, onClose }: ModifyDeliveryAddressModalProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const saveOrder = useOrderSave();
  // As the window opened. The patient may move the order meanwhile.
  const [seen] = useState(order);
  // Holds just what was clicked and stays undefined until then, which is how saving tells an
  // untouched window from a changed one.
  const [chosen, setChosen] = useState<Partial<Destination>>();
  // The later spread wins. For an order going to address 7, a click on pick-up gives isPickUp true
  // while addressId stays 7, so switching back finds the address still selected.
  const { isPickUp, addressId, lockerId }: Destination = {
    isPickUp: isPickedUp(seen),
    addressId: getOrderAddress(seen)?.id,
    lockerId: seen.locker?.id,
    ...chosen,
  };
  // Merged with the earlier choices, so that changing the type doesn't forget a locker or an
  // address picked before.
  const choose = (choice: Partial<Destination>) => setChosen({ ...chosen, ...choice });
  const { lockers, retry } = useAvailableLockers(packageDimensions);
  // The selected place must be among those on offer, or saving stays disabled. A locker that has
  // no large enough door for this package fails here, and so does any locker while the list is
  // absent.
  const hasDestination = isPickUp
    ? lockers?.some(({ id }) => id === lockerId)
    : order.patient.addresses.some(({ id }) => id === addressId);

  const save = async () => {
    // Going to an address also clears the locker, which would otherwise remain on the order.
    // Picking up sets the locker and leaves the address out of the change.
    const destination = isPickUp
      ? ({ delivery_type: "PICK_UP", locker_id: lockerId } as const)
      : ({ delivery_type: "STANDARD", address_id: addressId, locker_id: null } as const);
    // Without a click the change is empty, so nothing of the destination is written. The
    // description names the locker or the address according to the delivery type, and is empty if
    // that place is missing.
    await saveOrder(seen, chosen ? destination : {}, {
      describe: ({ delivery_type, locker, address }) => {
        const place = delivery_type === "PICK_UP" ? locker : address;
        return place ? formatAddress(place) : "";
      },
    });
    // Reached only when saving succeeds; an error leaves the window open with the choice intact.
    onClose();
  };

  return (
    <Modal
      open
      size={isPickUp ? "large" : "small"}
      title={t("modifyDeliveryAddress.title")}
      onClose={onClose}
      actions={
        <>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("modifyDeliveryAddress.cancel")}
          </Button>
          <Button primary loading={isRunning} disabled={!hasDestination} onClick={() => runAction(save)}>
            {t("modifyDeliveryAddress.save")}
          </Button>
        </>
      }
    >
      <Resting isBusy={isRunning}>
        <ButtonSelectField
          unique
          name="delivery_type"
          options={(["STANDARD", "PICK_UP"] as const).map((value) => ({ value, label: t(`deliveryType.${value}`) }))}
          value={isPickUp ? "PICK_UP" : "STANDARD"}
          onChange={(type) => choose({ isPickUp: type === "PICK_UP" })}
        />
        {isPickUp ? (
          <LockerChoice
            lockers={lockers}
            onRetry={retry}
            selectedId={lockerId}
            onSelect={(id) => choose({ lockerId: id })}
          />
        ) : (
          <ListContainer>
            {order.patient.addresses.map((address) => (
              <ListItem
                key={address.id}
                type="radio-button"
                selected={address.id === addressId}
                onClick={() => choose({ addressId: address.id })}
              >
                <span>{address.contact_name}</span>
                <AddressLines address={address} />
              </ListItem>
            ))}
          </ListContainer>
        )}
      </Resting>
    </Modal>
  );
}

/**
 * Built on what the label component takes, so that a locker from the answer can be passed to it as
 * it is.
 */
type AvailableLocker = Parameters<typeof LockerLabel>[0]["locker"] & {
  id: string;
  location: string | null;
  available_doors_count: number;
};

interface LockerChoiceProps {
  /** Absent until they have come. */
  lockers?: AvailableLocker[];
  /** There after a failure. */
  onRetry?: () => void;
  selectedId?: string;
  onSelect: (id: string) => void;
}

function LockerChoice({ lockers, onRetry, selectedId, onSelect }: LockerChoiceProps) {
  const { t } = useTranslation("adminOrders");
  // Has to come before the loader: after a failure the lockers are absent as well, and the loader
  // would stay for good.
  if (onRetry) return <RetryNotice onRetry={onRetry} />;
  if (!lockers) return <Loader padding={0} />;
  if (lockers.length === 0) return <p>{t("noLockersAvailableError")}</p>;

  return (
    <div className={styles.choice}>
      <ListContainer>
        {lockers.map((locker) => (
          <ListItem
            key={locker.id}
            type="radio-button"
            icon={<NamedIcon name="pick-up" />}
            selected={locker.id === selectedId}
            onClick={() => onSelect(locker.id)}
          >
            <LockerLabel locker={locker} />
            <span>{t("doorsAvailable", { count: locker.available_doors_count })}</span>
          </ListItem>
        ))}
      </ListContainer>
      <LockersMap lockers={lockers} selectedId={selectedId} onSelect={({ id }) => onSelect(id)} />
    </div>
  );
}

/** The lockers with a door that is large enough. */
function useAvailableLockers({ length_in_cm, width_in_cm, height_in_cm }: PackageDimensions) {
  const { functionsApiClient } = useFunctionsApi();
  // The dimensions become part of the path, so another package size asks a different question.
  // Width 20, height 10 and length 30 give "width=20&height=10&length=30".
  const size = new URLSearchParams({ width: width_in_cm, height: height_in_cm, length: length_in_cm });
  const { answer, hasFailed, retry } = useAnswer(
    `/adminHttp/expedibox/getAvailableLockers?${size}`,
    async (path) => (await functionsApiClient.get<AvailableLocker[]>(path)).data,
  );
  // Either the way to retry or the lockers are returned, not both. The caller can thus read a
  // present retry as a failure.
  return hasFailed ? { retry } : { lockers: answer };
}
