import { useTranslation } from "react-i18next";
import { formatCity, formatStreet } from "./formatAddressDetail";

interface LockerLabelProps {
  locker: Parameters<typeof formatStreet>[0] & { name?: string | null; provider?: string | null };
}

/** The lines of a list's row. */
export function LockerLabel({ locker }: LockerLabelProps) {
  const { t } = useTranslation("deliveryAddresses");
  return (
    <>
      <span>
        {locker.name} ({locker.provider})
      </span>
      <span>{formatStreet(locker, t)}</span>
      <span>{formatCity(locker)}</span>
    </>
  );
}
