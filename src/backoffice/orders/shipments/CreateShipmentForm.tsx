/*
 * Collects the package's format, size, weight and carrier, and creates the shipment from them. The
 * form's values and the rates go into a shared plan, which decides what is suggested and is handed
 * on when saving. The dimensions also drive a check for a free locker door, and for an order that
 * is picked up the shipment is made only once a door is available. From the same window the
 * destination can be changed; the rates may then be absent for a while, and the form stays mounted
 * meanwhile.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getOrderLocker } from "@/domain/delivery/orderPlace";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useToast } from "@/kit/actions/useToast";
import { Loader } from "@/kit/feedback/Loader";
import { FieldGroup } from "@/kit/fields/FieldGroup";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { FormModal } from "@/kit/layout/FormModal";
import { isTaggedNote } from "../../notes/isTaggedNote";
import { OrderNoteItem } from "../../notes/OrderNoteItem";
import type { AdminOrder } from "../AdminOrder";
import { getOrderNotes } from "../getOrderNotes";
import { useCloseWithOrder } from "../lifecycle/useCloseWithOrder";
import type { RateWithDetails } from "../useShopRates";
import { CarrierFields } from "./CarrierFields";
import styles from "./CreateShipmentForm.module.css";
import { LockerDoorNotice } from "./LockerDoorNotice";
import { ModifyDeliveryAddressModal } from "./ModifyDeliveryAddressModal";
import { type PackageFormat, packageFormats } from "./packageFormats";
import { isPickedUp } from "./parcel";
import { useCreateShipment } from "./useCreateShipment";
import { useLockerDoorAvailability } from "./useLockerDoorAvailability";
import { useShipmentPlan } from "./useShipmentPlan";

interface CreateShipmentFormProps {
  order: AdminOrder;
  /** The best one first. None while those for another destination are on their way. */
  rates?: readonly RateWithDetails[];
  /** Asks for the rates again, when they couldn't be had. */
  onRetryRates?: () => void;
  onClose: () => void;
}

/** How an order is packed and who carries it. The best way is chosen at the start. */
export function CreateShipmentForm({ order, rates, onRetryRates, onClose }: CreateShipmentFormProps) {
  const { t } = useTranslation("adminOrders");
  const [isChangingDelivery, setIsChangingDelivery] = useState(false);
  const { runAction, isRunning } = useRunningAction();
  const { showError } = useToast();
  // The hook needs a list at every render, so absent rates count as none here. The difference
  // between absent and empty is kept for showRates, which shows a loader for the one and a text
  // for the other.
  const { form, plan } = useShipmentPlan(order, rates ?? []);
  const fieldProps = useFieldProps(form, "adminOrders:shipment.form.fields");
  const createShipment = useCreateShipment(order);
  // A parcel would bring the order back.
  useCloseWithOrder(order, onClose);

  const [format, length_in_cm, width_in_cm, height_in_cm] = form.watch([
    "format",
    "length_in_cm",
    "width_in_cm",
    "height_in_cm",
  ]);
  // Read from the watched fields, so a change of size reaches both the door check and the lockers
  // offered in the address window.
  const dimensions = { length_in_cm, width_in_cm, height_in_cm };
  const locker = getOrderLocker(order);
  const door = useLockerDoorAvailability(locker?.id, dimensions);
  // The check for note_id also narrows the type: entries without one are left out, and the list
  // below can use it as its key.
  const notes = getOrderNotes(order).flatMap((note) => ("note_id" in note && isShipmentHint(note.note) ? [note] : []));

  const save = form.handleSubmit(async (values) => {
    // Submitting is disabled just while the door is being verified, so a pick-up order can still
    // get here with no door or an unknown one. It stops before anything is created, and the form
    // stays open.
    if (isPickedUp(order) && door.status !== "available") {
      window.alert(t("shipment.locker.errorShipmentCreation"));
      return;
    }
    const isMade = await runAction(
      async () => {
        // The door is passed on only when one was found. A falsy answer is still no failure: the
        // message says that somebody else made the shipment, and the form closes as it does after
        // a success.
        const isAsWanted = await createShipment(values, plan, door.status === "available" ? door.door : undefined);
        if (!isAsWanted) showError(t("shipment.madeBySomebodyElse"));
        onClose();
      },
      { messages: { error: t("shipment.createError") } },
    );
    // Somebody has taken the door, or this try has, and only the answer got lost: it would be refused again.
    if (!isMade && door.status === "available") door.retry();
  });

  // Another destination has rates of its own, or none.
  const showRates = () => {
    // The failure comes first, because the rates may be absent then too and the loader would hide
    // the way to try again.
    if (onRetryRates) return <RetryNotice onRetry={onRetryRates} />;
    if (!rates) return <Loader size={40} padding={0} />;
    if (rates.length === 0) return <p>{t("shipment.shipmentLabelCreationBlocker.ratesFilteredByCutoff")}</p>;
    return <CarrierFields form={form} plan={plan} rates={rates} />;
  };

  return (
    <>
      <FormModal
        size="small"
        title={t("shipment.shipmentInfo")}
        form={form}
        onSubmit={save}
        onClose={onClose}
        cancelText={t("shipment.form.cancel")}
        submitText={t("shipment.form.createShipment")}
        isSaving={isRunning}
        isSubmitDisabled={!plan.suggestedRate || door.status === "verifying"}
      >
        <FormSelectField
          {...fieldProps("format")}
          options={Object.keys(packageFormats).map((value) => ({ value: value as PackageFormat }))}
          getOptionLabel={({ value }) => t(`shipment.form.fields.format.${value}`)}
          onChange={(option) => {
            // A cleared format, or one without measurements, leaves the numbers as they are. The
            // others overwrite the three dimensions but not the weight.
            const measured = option && packageFormats[option.value];
            if (!measured) return;
            form.setValue("length_in_cm", measured.length_in_cm);
            form.setValue("width_in_cm", measured.width_in_cm);
            form.setValue("height_in_cm", measured.height_in_cm);
          }}
        />
        <div className={styles.row}>
          {(["length_in_cm", "width_in_cm", "height_in_cm", "weight_in_g"] as const).map((name) => (
            <InputField
              key={name}
              {...fieldProps(name, sizeRule)}
              type="number"
              min="1"
              step="any"
              placeholder="000.0"
              readOnly={format.value !== "custom"}
            />
          ))}
        </div>
        {notes.length > 0 && (
          <FieldGroup label={t("notes")}>
            <ul className={styles.notes}>
              {notes.map((note) => (
                <li key={note.note_id}>
                  <OrderNoteItem orderNote={note} deletable={false} />
                </li>
              ))}
            </ul>
          </FieldGroup>
        )}
        {showRates()}
        {isPickedUp(order) && (
          <LockerDoorNotice
            lockerName={locker?.name}
            availability={door}
            onModify={() => setIsChangingDelivery(true)}
          />
        )}
      </FormModal>
      {isChangingDelivery && (
        <ModifyDeliveryAddressModal
          order={order}
          packageDimensions={dimensions}
          onClose={() => setIsChangingDelivery(false)}
        />
      )}
    </>
  );
}

/** Any tag counts at the beginning, this one anywhere. */
function isShipmentHint(note: { note: string | null }) {
  // A note without text is tested as an empty string, which doesn't match. The tag is found in any
  // case, so "Fragile #Shipping" counts.
  return isTaggedNote(note) || /#shipping/i.test(note.note ?? "");
}

/** As it is stored: in whole centimetres and grams. */
const sizeRule = {
  // Returns true for a valid size and otherwise the name of the error. Decimals are cut off before
  // the test: "12.7" is read as 12 and passes, "0.5" becomes 0 and is "tooSmall", and an empty
  // text gives NaN and so "required".
  validate: (text: string) => {
    const size = Number.parseInt(text, 10);
    return size >= 1 || (Number.isNaN(size) ? "required" : "tooSmall");
  },
};
