import { useTranslation } from "react-i18next";
import { formatCity, formatStreet } from "@/domain/delivery/formatAddressDetail";
import type { address_fieldsFragment } from "./GetAddresses.generated";

/** The lines of a list's row. */
export function AddressLabel({ address }: { address: address_fieldsFragment }) {
  const { t } = useTranslation("deliveryAddresses");
  return (
    <>
      <span>{address.contact_name}</span>
      <span>{formatStreet(address, t)}</span>
      <span>{formatCity(address)}</span>
    </>
  );
}
