import { useId, useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { addDelay, shipmentRateDelay, subtractDelay } from "@/domain/delivery/shipmentDelay";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { FieldGroup } from "@/kit/fields/FieldGroup";
import { FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { LabelledField } from "@/kit/fields/LabelledField";
import { SelectField } from "@/kit/fields/SelectField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { Modal } from "@/kit/modals/Modal";
import { OrderNoteItem } from "../../notes/OrderNoteItem";
import { type AdminOrder, getOrderAddress } from "../AdminOrder";
import { getOrderNotes } from "../AdminOrderScreen/getOrderNotes";
import type { RateWithDetails } from "../useShopRates";
import { CarrierOptionLabel } from "./CarrierOptionLabel";
import styles from "./CreateShipmentForm.module.css";
import { LockerDoorNotice } from "./LockerDoorNotice";
import { ModifyDeliveryAddressModal } from "./ModifyDeliveryAddressModal";
import { type PackageDimensions, type PackageFormat, packageFormats } from "./packageFormats";
import { getOrderLocker, isPickedUp } from "./parcel";
import { useCreateShipment } from "./useCreateShipment";
import { useLockerDoorAvailability } from "./useLockerDoorAvailability";
import { validatePickUpDate } from "./validatePickUpDate";

const carrierChangeReasons = ["REQUESTED_BY_PATIENT", "EMERGENCY_DELIVERY", "UNRELIABLE_PARTNER", "OTHER"] as const;

export interface ShipmentFormValues extends PackageDimensions {
  format: { value: PackageFormat };
  weight_in_g: string;
  carrier_change_reason: { value: (typeof carrierChangeReasons)[number] } | null;
  carrier_change_reason_detail: string;
  /** None until somebody chooses: the best one then counts. */
  rate: RateWithDetails["code"] | null;
  /** Nobody types it: it follows from the rate. */
  shipping_date: null;
}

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
  const formId = useId();
  const [isChangingDelivery, setIsChangingDelivery] = useState(false);
  const { runAction, isRunning } = useRunningAction();
  const { form, plan } = useShipmentPlan(order, rates ?? []);
  const fieldProps = useFieldProps(form, "adminOrders:shipment.form.fields");
  const createShipment = useCreateShipment(order);

  const [format, length_in_cm, width_in_cm, height_in_cm] = form.watch([
    "format",
    "length_in_cm",
    "width_in_cm",
    "height_in_cm",
  ]);
  const dimensions = { length_in_cm, width_in_cm, height_in_cm };
  const locker = getOrderLocker(order);
  const door = useLockerDoorAvailability(locker?.id, dimensions);
  const notes = getOrderNotes(order).flatMap((note) =>
    "note_id" in note && note.note.note.startsWith("#") ? [note] : [],
  );

  const save = form.handleSubmit((values) => {
    if (isPickedUp(order) && door.status !== "available") {
      window.alert(t("shipment.locker.errorShipmentCreation"));
      return;
    }
    return runAction(async () => {
      await createShipment(values, plan, door.status === "available" ? door.door : undefined);
      onClose();
    });
  });

  // Another destination has rates of its own, or none.
  const showRates = () => {
    if (onRetryRates) return <RetryNotice onRetry={onRetryRates} />;
    if (!rates) return <Loader size={40} padding={0} />;
    if (rates.length === 0) return <p>{t("shipment.shipmentLabelCreationBlocker.ratesFilteredByCutoff")}</p>;
    return <CarrierFields form={form} plan={plan} rates={rates} />;
  };

  return (
    <Modal
      open
      size="small"
      title={t("shipment.shipmentInfo")}
      onClose={onClose}
      closeOnDimmerClick={false}
      actions={
        <>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("shipment.form.cancel")}
          </Button>
          <Button
            primary
            type="submit"
            form={formId}
            loading={isRunning}
            disabled={!plan.chosenRate || door.status === "verifying"}
          >
            {t("shipment.form.createShipment")}
          </Button>
        </>
      }
    >
      <FormProvider {...form}>
        <form id={formId} noValidate autoComplete="off" onSubmit={save}>
          <FormFields>
            <FormSelectField
              {...fieldProps("format")}
              options={Object.keys(packageFormats).map((value) => ({ value: value as PackageFormat }))}
              getOptionLabel={({ value }) => t(`shipment.form.fields.format.${value}`)}
              onChange={(option) => {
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
                  {...fieldProps(name, numberRule)}
                  type="number"
                  min="0"
                  step="any"
                  placeholder="000.0"
                  readOnly={format.value !== "custom"}
                />
              ))}
            </div>
            {notes.length > 0 && (
              <FieldGroup label={t("notes")}>
                {notes.map((note) => (
                  <OrderNoteItem key={note.note_id} orderNote={note} deletable={false} />
                ))}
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
          </FormFields>
        </form>
      </FormProvider>
      {isChangingDelivery && (
        <ModifyDeliveryAddressModal
          order={order}
          packageDimensions={dimensions}
          onClose={() => setIsChangingDelivery(false)}
        />
      )}
    </Modal>
  );
}

const numberRule = { validate: (text: string) => Number.isFinite(Number.parseFloat(text)) || "required" };

export type ShipmentPlan = ReturnType<typeof useShipmentPlan>["plan"];
type ShipmentForm = ReturnType<typeof useShipmentPlan>["form"];

/** The form, and what follows from the rate that is chosen in it. */
function useShipmentPlan(order: AdminOrder, rates: readonly RateWithDetails[]) {
  // A wish that belongs to the patient's address says nothing of a locker.
  const preferredCarrier = getOrderLocker(order) ? null : getOrderAddress(order)?.preferred_carrier;
  const suggestedRate = rates[0];
  const firstRate = rates.find(({ carrier }) => carrier === preferredCarrier) ?? suggestedRate;

  const form = useForm<ShipmentFormValues>({
    defaultValues: {
      format: { value: "smallEnvelope" },
      ...packageFormats.smallEnvelope,
      weight_in_g: "50",
      carrier_change_reason: null,
      carrier_change_reason_detail: "",
      rate: null,
      shipping_date: null,
    },
  });
  const rateCode = form.watch("rate");
  // A choice for another destination counts no more when that rate isn't offered here.
  const ownChoice = rates.find(({ code }) => code === rateCode);
  const chosenRate = ownChoice ?? firstRate;

  // The first dates are those of the suggested rate, until somebody chooses one.
  const datingRate = ownChoice ?? suggestedRate;
  const delay = datingRate && shipmentRateDelay(datingRate);
  const pickUp =
    delay && order.planned_arrival_date ? subtractDelay(parseServerDate(order.planned_arrival_date), delay) : undefined;

  const plan = {
    suggestedRate,
    preferredCarrier,
    chosenRate,
    pickUp,
    arrival: delay && pickUp && addDelay(pickUp, delay),
    needsReason:
      chosenRate !== undefined &&
      chosenRate.carrier !== suggestedRate?.carrier &&
      chosenRate.carrier !== preferredCarrier,
  };
  form.register("shipping_date", {
    validate: () => !chosenRate || (validatePickUpDate(pickUp, chosenRate) ?? true),
  });
  return { form, plan };
}

interface CarrierFieldsProps {
  form: ShipmentForm;
  plan: ShipmentPlan;
  rates: readonly RateWithDetails[];
}

function CarrierFields({ form, plan, rates }: CarrierFieldsProps) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const fieldProps = useFieldProps(form, "adminOrders:shipment.form.fields");
  const carriers = [...new Set(rates.map(({ carrier }) => carrier))];
  const carrier = plan.chosenRate?.carrier;
  const reason = form.watch("carrier_change_reason");
  const chooseRate = (rate?: RateWithDetails) => {
    form.setValue("rate", rate?.code ?? null);
    // The next try looks at the new day.
    form.clearErrors("shipping_date");
  };

  return (
    <>
      <SelectField
        id="carrier"
        label={t("shipment.form.fields.carrier.label")}
        options={carriers.map((value) => ({ value }))}
        value={carrier && { value: carrier }}
        getOptionLabel={({ value }) => t(`carrierEnum.${value}`)}
        formatOptionLabel={({ value }) => <CarrierOptionLabel carrier={value} plan={plan} />}
        onChange={(option) => chooseRate(rates.find((rate) => rate.carrier === option?.value))}
      />
      {plan.needsReason && (
        <FormSelectField
          {...fieldProps("carrier_change_reason", requiredRule)}
          options={carrierChangeReasons.map((value) => ({ value }))}
          getOptionLabel={({ value }) => t(`shipment.form.fields.carrier_change_reason.reason.${value}`)}
        />
      )}
      {plan.needsReason && reason?.value === "OTHER" && (
        <InputField {...fieldProps("carrier_change_reason_detail", requiredRule)} />
      )}
      <LabelledField id="rate" label={t("shipment.form.fields.rate.label")}>
        {() => (
          <ListContainer compact>
            {rates
              .filter((rate) => rate.carrier === carrier)
              .map((rate) => (
                <ListItem
                  key={rate.code}
                  type="radio-button"
                  selected={rate.code === plan.chosenRate?.code}
                  onClick={() => chooseRate(rate)}
                >
                  <span>{rate[`name_${language}`]}</span>
                </ListItem>
              ))}
          </ListContainer>
        )}
      </LabelledField>
      <div className={styles.row}>
        <InputField
          {...fieldProps("shipping_date")}
          register={undefined}
          readOnly
          value={plan.pickUp ? formatDate(plan.pickUp, language, "full") : ""}
        />
        <InputField
          name="planned_arrival_date"
          label={t("shipment.form.fields.planned_arrival_date.label")}
          readOnly
          value={plan.arrival ? formatDate(plan.arrival, language, "full") : ""}
        />
      </div>
    </>
  );
}
