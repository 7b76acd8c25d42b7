/*
 * Lets the user pick a carrier and one of its rates, and shows the pick-up and arrival days that
 * follow. What the form keeps of this choice is the rate's code; the carrier on show, the need for
 * a reason and both dates are read from the plan. Choosing a carrier and choosing a rate both go
 * through the same function, which writes that code. The plan handed in has to belong to the same
 * form, or the fields would show something other than what was chosen.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Notice } from "@/kit/feedback/Notice";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { LabelledField } from "@/kit/fields/LabelledField";
import { SelectField } from "@/kit/fields/SelectField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import type { RateWithDetails } from "../useShopRates";
import { CarrierOptionLabel } from "./CarrierOptionLabel";
import styles from "./CreateShipmentForm.module.css";
import { carrierChangeReasons, type ShipmentForm, type ShipmentPlan } from "./useShipmentPlan";

interface CarrierFieldsProps {
  form: ShipmentForm;
  plan: ShipmentPlan;
  rates: readonly RateWithDetails[];
}

/** Who carries the parcel, how, and from when to when. */
export function CarrierFields({ form, plan, rates }: CarrierFieldsProps) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const fieldProps = useFieldProps(form, "adminOrders:shipment.form.fields");
  // A Set keeps the order of first appearance, so the carriers follow the order of the rates:
  // rates of A, B and A again give the options A and B.
  const carriers = [...new Set(rates.map(({ carrier }) => carrier))];
  // Without a chosen rate the preferred carrier stays on show, if there is one. That combination
  // is what brings up the warning below, and it leaves the list of rates empty.
  const carrier = plan.chosenRate?.carrier ?? plan.preferredCarrier;
  const reason = form.watch("carrier_change_reason");
  // The rates are a list and not an input, so just the label and the errors of these props are
  // used.
  const rate = fieldProps("rate");
  // Picking a carrier passes its first rate in the given order, so one from a better place in the
  // list wins. A cleared carrier finds no rate and stores null. The parameter hides the field
  // props of the same name outside.
  const chooseRate = (rate?: RateWithDetails) => {
    form.setValue("rate", rate?.code ?? null);
    // The next try looks at the new day.
    form.clearErrors(["rate", "shipping_date"]);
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
      {carrier && !plan.chosenRate && (
        <Notice type="warning" icon="warning">
          {t("shipment.chosenCarrierUnavailable", { carrier: t(`carrierEnum.${carrier}`) })}
        </Notice>
      )}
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
      <LabelledField id="rate" label={rate.label} error={rate.errors.rate}>
        {() =>
          plan.chosenRate && (
            <ListContainer compact>
              {rates
                .filter((offer) => offer.carrier === carrier)
                .map((offer) => (
                  <ListItem
                    key={offer.code}
                    type="radio-button"
                    selected={offer.code === plan.chosenRate?.code}
                    onClick={() => chooseRate(offer)}
                  >
                    <span>{offer[`name_${language}`]}</span>
                  </ListItem>
                ))}
            </ListContainer>
          )
        }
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
