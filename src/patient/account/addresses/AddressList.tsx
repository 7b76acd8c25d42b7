/*
 * Lists addresses as rows, or shows an empty state when there are none; both offer `onAdd`. The
 * list does not decide what a row does: the caller's `getKind` returns the props that make it a
 * link, a button or another kind of row. The address whose id equals `defaultAddressId` carries a
 * tag.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Tag } from "@/kit/feedback/Tag";
import { PinIcon } from "@/kit/icons/pictures";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { Section } from "@/kit/layout/Section";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import type { ListItemKind } from "@/kit/lists/ListItemBody";
import { AddressLabel } from "./AddressLabel";
import type { address_fieldsFragment } from "./GetAddresses.generated";

interface AddressListProps {
  addresses: readonly address_fieldsFragment[];
  /**
   * When it is null or missing, no id equals it and no row has the tag.
   */
  defaultAddressId?: number | null;
  /** What a press on an address does. */
  getKind: (address: address_fieldsFragment) => ListItemKind;
  onAdd: () => void;
}

/** The patient's addresses, and the way to a new one. */
export function AddressList({ addresses, defaultAddressId, getKind, onAdd }: AddressListProps) {
  const { t } = useTranslation("deliveryAddresses");
  // The button for a new address is the primary one here, as there is nothing else to do. With at
  // least one address it becomes a row in a section above the list.
  if (addresses.length === 0) {
    return (
      <IllustratedEmptyState title={t("looksEmpty")} text={t("addressesWillAppearHere")}>
        <Button primary onClick={onAdd}>
          {t("titles.addDeliveryAddress")}
        </Button>
      </IllustratedEmptyState>
    );
  }
  return (
    <>
      <Section>
        <ActionListButton icon={<PinIcon />} onClick={onAdd}>
          {t("titles.addDeliveryAddress")}
        </ActionListButton>
      </Section>
      <Section>
        <ListContainer>
          {addresses.map((address) => (
            <ListItem
              key={address.id}
              {...getKind(address)}
              rightContent={address.id === defaultAddressId && <Tag type="success">{t("default")}</Tag>}
            >
              <AddressLabel address={address} />
            </ListItem>
          ))}
        </ListContainer>
      </Section>
    </>
  );
}
