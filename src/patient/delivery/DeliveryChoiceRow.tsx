import { useTranslation } from "react-i18next";
import { AddressLines } from "@/domain/delivery/AddressLines";
import { TextButton } from "@/kit/buttons/TextButton";
import { Spinner } from "@/kit/feedback/Spinner";
import { ListItemBody } from "@/kit/lists/ListItemBody";
import type { Destination } from "./DeliveryAddressSummary";

interface DeliveryChoiceRowProps {
  /** Undefined while it is on its way, null when there is none. */
  address: Destination | null | undefined;
  name?: string | null;
  onClick: () => void;
}

/** Where an order is to go, and the way to another place. */
export function DeliveryChoiceRow({ address, name, onClick }: DeliveryChoiceRowProps) {
  const { t } = useTranslation("orders");
  if (address === undefined) return <Spinner size={24} />;

  return (
    <ListItemBody
      rightContent={<TextButton onClick={onClick}>{address ? t("delivery.modify") : t("delivery.add")}</TextButton>}
    >
      {name && <span>{name}</span>}
      {address ? <AddressLines address={address} /> : <span>{t("delivery.noAddress")}</span>}
    </ListItemBody>
  );
}
