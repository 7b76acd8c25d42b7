import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useOwnUid } from "@/core/session/useOwnUid";
import { Button } from "@/kit/buttons/Button";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedIonLink } from "@/kit/links/LocalizedIonLink";
import { useGetAddressesQuery } from "../useGetAddressesQuery";
import { AddressSettings } from "./AddressSettings";

/** One address: changes it, makes it the default, or removes it. */
export function DeliveryAddressScreen() {
  const { t } = useTranslation("deliveryAddresses");
  const { id } = useParams();
  const { data, error } = useGetAddressesQuery({ variables: { patientUid: useOwnUid() } });
  const patient = data?.patient_by_pk;
  const address = patient?.addresses.find((one) => String(one.id) === id);
  usePageTitle(t("titles.deliveryAddress"));

  if (!data && error) throw error;
  if (patient && address) {
    return (
      <AddressSettings
        key={address.id}
        address={address}
        isDefault={address.id === patient.default_address_id}
        // The list begins with the newest.
        newestOtherId={patient.addresses.find((one) => one !== address)?.id ?? null}
        defaultId={patient.default_address_id}
      />
    );
  }
  return (
    <ChildPageLayout
      id="delivery-address-by-id"
      title={t("titles.deliveryAddress")}
      backRoute="delivery-addresses"
      loading={!data}
    >
      <IllustratedEmptyState title={t("common:notFound.oh")} text={t("common:notFound.subtitle")}>
        <Button as={LocalizedIonLink} to="delivery-addresses" primary>
          {t("titles.deliveryAddresses")}
        </Button>
      </IllustratedEmptyState>
    </ChildPageLayout>
  );
}
