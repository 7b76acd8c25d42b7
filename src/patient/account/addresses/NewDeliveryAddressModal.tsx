/*
 * Shows the form of a new address in a modal. `useNewAddressForm` holds the values and saves them,
 * and the generated id ties the layout to the form inside it.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { DeliveryAddressForm } from "./DeliveryAddressForm";
import { useNewAddressForm } from "./useNewAddressForm";

interface NewDeliveryAddressModalProps {
  /** The first address becomes the default without being asked. */
  isSoleAddress: boolean;
  onSuccess?: (addressId: number, isDefault: boolean) => void;
  onClose: () => void;
}

export function NewDeliveryAddressModal({ isSoleAddress, onSuccess, onClose }: NewDeliveryAddressModalProps) {
  const { t } = useTranslation("common");
  const formId = useId();
  const { form, onSubmit } = useNewAddressForm({
    isDefault: isSoleAddress,
    // Runs once the address exists. If the postcode isn't served or saving fails, this isn't
    // reached, and the modal stays open with what was typed. `onClose` doesn't wait for a promise
    // that `onSuccess` may return.
    onSuccess: (...created) => {
      onSuccess?.(...created);
      onClose();
    },
  });

  return (
    <FormModalLayout
      id="new-delivery-address"
      title={t("deliveryAddresses:titles.addDeliveryAddress")}
      formId={formId}
      isSaving={form.formState.isSubmitting}
      onClose={onClose}
    >
      <DeliveryAddressForm
        id={formId}
        form={form}
        onSubmit={form.handleSubmit(onSubmit)}
        scenario={isSoleAddress ? "sole-address" : "secondary-address"}
      />
    </FormModalLayout>
  );
}
