import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Tag } from "@/kit/feedback/Tag";
import { PinIcon } from "@/kit/icons/pictures";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { Section } from "@/kit/layout/Section";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useModal } from "@/kit/modals/useModal";
import { AddressLabel } from "../account/addresses/AddressLabel";
import type { address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import { NewDeliveryAddressModal } from "../account/addresses/NewDeliveryAddressModal";

interface AddressSelectListProps {
  addresses: readonly address_fieldsFragment[];
  defaultAddressId?: number | null;
  selectedAddressId?: number | null;
  onChange: (id: number) => void;
}

/** One of the patient's addresses, or a new one, which is chosen at once. */
export function AddressSelectList({
  addresses,
  defaultAddressId,
  selectedAddressId,
  onChange,
}: AddressSelectListProps) {
  const { t } = useTranslation("deliveryAddresses");
  const [addAddress] = useModal(NewDeliveryAddressModal, {
    isSoleAddress: addresses.length === 0,
    onSuccess: onChange,
  });

  if (addresses.length === 0) {
    return (
      <IllustratedEmptyState title={t("looksEmpty")} text={t("addressesWillAppearHere")}>
        <Button type="button" primary onClick={() => addAddress()}>
          {t("titles.addDeliveryAddress")}
        </Button>
      </IllustratedEmptyState>
    );
  }
  return (
    <>
      <Section>
        <ActionListButton icon={<PinIcon />} onClick={() => addAddress()}>
          {t("titles.addDeliveryAddress")}
        </ActionListButton>
      </Section>
      <Section>
        <ListContainer>
          {addresses.map((address) => (
            <ListItem
              key={address.id}
              type="radio-button"
              selected={address.id === selectedAddressId}
              rightContent={address.id === defaultAddressId && <Tag type="success">{t("default")}</Tag>}
              onClick={() => onChange(address.id)}
            >
              <AddressLabel address={address} />
            </ListItem>
          ))}
        </ListContainer>
      </Section>
    </>
  );
}
