import { useId } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { DeliveryAddressForm } from "./DeliveryAddressForm";
import { useNewAddressForm } from "./useNewAddressForm";

interface NewDeliveryAddressModalProps {
  /** The first address becomes the default without being asked. */
  isSoleAddress: boolean;
  onSuccess?: (addressId: number) => void;
  onClose: () => void;
}

export function NewDeliveryAddressModal({ isSoleAddress, onSuccess, onClose }: NewDeliveryAddressModalProps) {
  const { t } = useTranslation("common");
  const formId = useId();
  const { form, onSubmit } = useNewAddressForm({
    isDefault: isSoleAddress,
    onSuccess: (addressId) => {
      onSuccess?.(addressId);
      onClose();
    },
  });
  const { isSubmitting } = form.formState;

  return (
    <ProcessModalLayout
      id="new-delivery-address"
      title={t("deliveryAddresses:titles.addDeliveryAddress")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{
            form: formId,
            loading: isSubmitting,
            children: t("save"),
          }}
          cancel={{ onClick: onClose, children: t("cancel") }}
        />
      }
    >
      <DeliveryAddressForm
        id={formId}
        form={form}
        onSubmit={form.handleSubmit(onSubmit)}
        scenario={isSoleAddress ? "sole-address" : "secondary-address"}
      />
    </ProcessModalLayout>
  );
}
