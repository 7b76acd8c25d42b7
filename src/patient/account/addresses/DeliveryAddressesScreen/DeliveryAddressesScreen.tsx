/*
 * Lists the patient's addresses with the default at the top, links them to their own pages and
 * opens a modal to add another. The query's answer feeds both the list and the modal's choice of
 * scenario, and its `refetch` is handed on so that coming back can renew the list.
 */
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { lazyModal } from "@/kit/layout/lazyModal";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { useModal } from "@/kit/modals/useModal";
import { AddressList } from "../AddressList";
import { putDefaultFirst } from "../putDefaultFirst";
import { useGetAddressesQuery } from "../useGetAddressesQuery";

const NewDeliveryAddressModal = lazyModal(
  async () => (await import("../NewDeliveryAddressModal")).NewDeliveryAddressModal,
);

/** Where the patient's orders can go. */
export function DeliveryAddressesScreen() {
  const { t } = useTranslation("deliveryAddresses");
  // A refetch then doesn't render the screen merely because its network status changed.
  const { data, error, refetch } = useGetAddressesQuery({
    variables: { patientUid: useOwnUid() },
    notifyOnNetworkStatusChange: false,
  });
  const patient = data?.patient_by_pk;
  const addresses = patient && putDefaultFirst(patient);
  // With an empty list the new address is the patient's first, which makes it the default without
  // a question.
  const [addAddress] = useModal(NewDeliveryAddressModal, { isSoleAddress: !addresses?.length });
  usePageTitle(t("titles.deliveryAddresses"));
  useRefetchOnEntry(refetch);

  // An error that comes together with data doesn't replace the list.
  if (!data && error) throw error;

  return (
    <ChildPageLayout
      id="delivery-addresses"
      title={t("titles.deliveryAddresses")}
      backRoute="account"
      loading={!addresses}
    >
      <AddressList
        addresses={addresses ?? []}
        defaultAddressId={patient?.default_address_id}
        getKind={({ id }) => ({ type: "localized-link", to: "delivery-address-by-id", params: { id: String(id) } })}
        onAdd={() => addAddress()}
      />
    </ChildPageLayout>
  );
}
