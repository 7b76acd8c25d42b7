/*
 * Shows the address form, saves what is entered as the default address and hands it on as the
 * chosen delivery. Saving and going on are one submit, so the buttons stay blocked through both.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { DeliveryAddressForm } from "../../account/addresses/DeliveryAddressForm";
import { useNewAddressForm } from "../../account/addresses/useNewAddressForm";
import type { DeliveryValues } from "./AutoRenewFormValues";

interface AutoRenewFirstAddressStepProps {
  onSubmit: (delivery: DeliveryValues) => unknown;
  onNewDefaultAddress: (id: number) => void;
  onCancel: () => void;
  onPrevious?: () => void;
}

/** Asks whoever has no address yet for one, which becomes the default. */
export function AutoRenewFirstAddressStep({
  onSubmit,
  onNewDefaultAddress,
  onCancel,
  onPrevious,
}: AutoRenewFirstAddressStepProps) {
  const { t } = useTranslation("common");
  // The hook's onSubmit saves the address, and is renamed because the prop of that name takes the
  // delivery.
  const { form, onSubmit: saveAddress } = useNewAddressForm({
    isDefault: true,
    // The parent learns of the new default before the delivery is submitted, since submitting
    // moves the wizard on. The result is returned so that the hook can wait for it.
    onSuccess: (addressId) => {
      onNewDefaultAddress(addressId);
      return onSubmit({ deliveryType: "STANDARD", addressId, lockerId: null });
    },
  });
  const { isSubmitting } = form.formState;
  // The next button stands outside the form element and submits it through this id.
  const formId = useId();

  return (
    <>
      <PageHeader>
        <PageTitle>{t("medication:autoRenew.delivery.title")}</PageTitle>
      </PageHeader>
      <DeliveryAddressForm id={formId} form={form} onSubmit={form.handleSubmit(saveAddress)} scenario="sole-address" />
      <ProcessModalFooter>
        <FormFooterButtons
          previous={onPrevious && { onClick: onPrevious, disabled: isSubmitting, children: t("previous") }}
          next={{
            form: formId,
            loading: isSubmitting,
            children: t("next"),
          }}
          cancel={{ onClick: onCancel, disabled: isSubmitting, children: t("cancel") }}
        />
      </ProcessModalFooter>
    </>
  );
}
