/*
 * Takes the route's id, looks it up among the addresses freshly read over the network, and copies
 * the match into state for the settings form. The form renders from that copy, not from later
 * query results. Without a copy for the route's id the missing-record page stands in, as loading
 * until data comes.
 */
import { type ComponentProps, useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useOwnUid } from "@/core/session/useOwnUid";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MissingRecordPage } from "@/kit/notFound/MissingRecordPage";
import { currentFile } from "../../currentFile";
import { useGetAddressesQuery } from "../useGetAddressesQuery";
import { AddressSettings } from "./AddressSettings";

/** One address: changes it, makes it the default, or removes it. */
export function DeliveryAddressScreen() {
  const { t } = useTranslation("deliveryAddresses");
  const { id } = useParams();
  const { data, error } = useGetAddressesQuery({ variables: { patientUid: useOwnUid() }, ...currentFile });
  const patient = data?.patient_by_pk;
  const address = patient?.addresses.find((one) => String(one.id) === id);
  // The form stays, with what was typed there, also when the address is changed or removed elsewhere.
  const [opened, setOpened] = useState<ComponentProps<typeof AddressSettings>>();
  // Setting state during render makes React run the component again at once. The comparison of ids
  // ends that: the second pass finds the same id, as does a refetch that changes other fields.
  if (patient && address && opened?.address.id !== address.id) {
    setOpened({ address, isDefault: address.id === patient.default_address_id });
  }
  usePageTitle(t("titles.deliveryAddress"));

  if (!data && error) throw error;
  if (opened && String(opened.address.id) === id) return <AddressSettings key={id} {...opened} />;
  return (
    <MissingRecordPage
      id="delivery-address-by-id"
      title={t("titles.deliveryAddress")}
      to="delivery-addresses"
      label={t("titles.deliveryAddresses")}
      loading={!data}
    />
  );
}
