import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { Button } from "@/kit/buttons/Button";
import { Tag } from "@/kit/feedback/Tag";
import { PinIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { lazyModal } from "@/kit/modals/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { AddressLabel } from "../AddressLabel";
import { putDefaultFirst } from "../putDefaultFirst";
import { useGetAddressesQuery } from "../useGetAddressesQuery";

const NewDeliveryAddressModal = lazyModal(
  async () => (await import("../NewDeliveryAddressModal")).NewDeliveryAddressModal,
);

/** Where the patient's orders can go. */
export function DeliveryAddressesScreen() {
  const { t } = useTranslation("deliveryAddresses");
  const { data, error } = useGetAddressesQuery({ variables: { patientUid: useOwnUid() } });
  const patient = data?.patient_by_pk;
  const isDefault = ({ id }: { id: number }) => id === patient?.default_address_id;
  const addresses = patient && putDefaultFirst(patient);
  const [addAddress] = useModal(NewDeliveryAddressModal, { isSoleAddress: !addresses?.length });
  usePageTitle(t("titles.deliveryAddresses"));

  if (!data && error) throw error;

  return (
    <ChildPageLayout
      id="delivery-addresses"
      title={t("titles.deliveryAddresses")}
      backRoute="account"
      loading={!addresses}
    >
      {addresses?.length ? (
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
                  type="localized-link"
                  to="delivery-address-by-id"
                  params={{ id: String(address.id) }}
                  rightContent={isDefault(address) && <Tag type="success">{t("default")}</Tag>}
                >
                  <AddressLabel address={address} />
                </ListItem>
              ))}
            </ListContainer>
          </Section>
        </>
      ) : (
        <IllustratedEmptyState title={t("looksEmpty")} text={t("addressesWillAppearHere")}>
          <Button type="button" primary onClick={() => addAddress()}>
            {t("titles.addDeliveryAddress")}
          </Button>
        </IllustratedEmptyState>
      )}
    </ChildPageLayout>
  );
}
