import { useState } from "react";
import { Controller, FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { translateFormErrors } from "@/kit/actions/translateFormErrors";
import { ButtonSelectField } from "@/kit/buttons/ButtonSelectField";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { InputField } from "@/kit/fields/InputField";
import { ProvinceSelect } from "@/kit/fields/ProvinceSelect";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { requiredRule } from "@/kit/fields/validationRules";
import { AddressAutocomplete, type AddressOption } from "@/kit/places/AddressAutocomplete";
import { placeToAddress } from "@/kit/places/placeToAddress";
import { config_address_type_enum } from "@/schema/generated/enumerations";
import styles from "./DeliveryAddressForm.module.css";
import type { DeliveryAddressFormValues } from "./useNewAddressForm";

interface DeliveryAddressFormProps {
  form: UseFormReturn<DeliveryAddressFormValues>;
  /** The only address is the default without being asked; the default one stays it. */
  scenario: "sole-address" | "secondary-address" | "default-address";
}

const { Home, Office, Other } = config_address_type_enum;

export function DeliveryAddressForm({ form, scenario }: DeliveryAddressFormProps) {
  const { t } = useTranslation("deliveryAddresses");
  const { control, register, formState, setValue } = form;
  const errors = translateFormErrors(formState, t, "deliveryAddresses:form.fields");
  const [found, setFound] = useState<AddressOption | null>(null);

  const handleSearch = (option: AddressOption | null) => {
    const fields = readFields(option);
    setFound(option && { ...option, label: fields.addressLine1 });
    for (const name of searchedFields) {
      setValue(name, fields[name], { shouldDirty: true, shouldValidate: formState.isSubmitted });
    }
  };

  return (
    <FormProvider {...form}>
      <form className={styles.form} autoComplete="off" noValidate onSubmit={(event) => event.preventDefault()}>
        <InputField
          name="contactName"
          label={t("form.fields.contactName.label")}
          register={register}
          rules={requiredRule}
          errors={errors}
        />
        <Controller
          name="addressType"
          control={control}
          rules={requiredRule}
          render={({ field }) => (
            <ButtonSelectField
              unique
              isControlCentered={false}
              ref={field.ref}
              name="addressType"
              label={t("form.fields.addressType.label")}
              options={[Home, Office, Other].map((value) => ({ value, label: t(`addressTypes.${value}`) }))}
              value={field.value}
              onChange={field.onChange}
              error={errors.addressType?.message}
            />
          )}
        />
        <Controller
          name="addressLine1"
          control={control}
          rules={requiredRule}
          render={({ field }) => (
            <AddressAutocomplete
              ref={field.ref}
              name="address"
              label={t("form.fields.addressLine1.label")}
              placeholder={t("form.fields.addressLine1.placeholder")}
              value={found}
              onChange={handleSearch}
              touched={errors.addressLine1}
              error={errors.addressLine1?.message}
              withoutSearch={
                <InputField
                  name="addressLine1"
                  label={t("form.fields.addressLine1.label")}
                  placeholder={t("form.fields.addressLine1.placeholder")}
                  register={register}
                  rules={requiredRule}
                  errors={errors}
                />
              }
            />
          )}
        />
        <InputField name="addressLine2" label={t("form.fields.addressLine2.label")} register={register} />
        <InputField
          name="locality"
          label={t("form.fields.locality.label")}
          register={register}
          rules={requiredRule}
          errors={errors}
        />
        <Controller
          name="region"
          control={control}
          rules={requiredRule}
          render={({ field }) => (
            <ProvinceSelect
              ref={field.ref}
              id="region"
              label={t("form.fields.region.label")}
              value={field.value}
              onChange={(province) => field.onChange(province ?? "")}
              touched={errors.region}
              error={errors.region?.message}
            />
          )}
        />
        <InputField
          name="postcode"
          label={t("form.fields.postcode.label")}
          register={register}
          rules={requiredRule}
          errors={errors}
        />
        <InputField
          name="phoneNumber"
          type="tel"
          label={t("form.fields.phoneNumber.label")}
          register={register}
          rules={requiredRule}
          errors={errors}
        />
        <TextAreaField
          name="instructions"
          rows={2}
          className={styles.instructions}
          label={t("form.fields.instructions.label")}
          register={register}
        />
        <p className={styles.note}>{t("form.fields.instructions.details")}</p>
        {scenario !== "sole-address" && (
          <CheckboxField
            name="isDefaultAddress"
            label={t("form.fields.defaultAddress.label")}
            disabled={scenario === "default-address"}
          />
        )}
      </form>
    </FormProvider>
  );
}

const searchedFields = ["addressLine1", "addressLine2", "locality", "region", "postcode"] as const;

/** What a choice in the search fills in. The person corrects and completes it. */
function readFields(option: AddressOption | null): Record<(typeof searchedFields)[number], string> {
  const empty = { addressLine1: "", addressLine2: "", locality: "", region: "", postcode: "" };
  if (!option) return empty;
  try {
    const { address_line1, address_line2, locality, region, postcode } = placeToAddress(option);
    return { addressLine1: address_line1, addressLine2: address_line2 ?? "", locality, region, postcode };
  } catch (error) {
    // The search knows too little of that place: the rest is typed in.
    reportError(error);
    return { ...empty, addressLine1: option.value.structured_formatting.main_text };
  }
}
