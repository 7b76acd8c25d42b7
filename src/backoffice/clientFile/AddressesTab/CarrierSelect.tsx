/*
 * Offers the carriers that the shop rates list for an address's postcode, and saves the pick on
 * the address. The order of the rates matters: the carrier that comes first counts as the
 * automatic one, and picking it stores null rather than its name. The address as it stood when the
 * list was opened goes along with the save, so that a change made meanwhile is noticed.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Tag } from "@/kit/feedback/Tag";
import { SelectField } from "@/kit/fields/SelectField";
import { CheckCircleIcon, WarningIcon } from "@/kit/icons/pictures";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { config_shipment_provider_enum } from "@/schema/generated/enumerations";
import { useShopRates } from "../../orders/useShopRates";
import type { ClientAddress } from "../ClientRecord";
import { PreferredCarrierNowDocument, UpdatePreferredCarrierDocument } from "./AddressesTab.generated";

interface CarrierOption {
  value: config_shipment_provider_enum;
  label: string;
  /** What is taken while nobody chooses. */
  isAutomatic: boolean;
}

/** Who delivers to an address: what suits best at the time, or one carrier that staff insist on. */
export function CarrierSelect({ address }: { address: ClientAddress }) {
  const { t } = useTranslation(["adminClients", "adminOrders", "common"]);
  const { runAction, isRunning } = useRunningAction();
  const save = useRecordSave({ update: UpdatePreferredCarrierDocument, now: PreferredCarrierNowDocument });
  // A colleague may choose while the list is open.
  const [seen, setSeen] = useState(address);
  const { prioritizedRatesWithDetails: rates, hasFailed } = useShopRates({ deliveryPostalCode: address.postcode });

  const { id, preferred_carrier } = address;
  const nameCarrier = (carrier: config_shipment_provider_enum) => t(`adminOrders:carrierEnum.${carrier}`);
  // The Set keeps the first place of a carrier that has several rates: A, B, A gives A and B, with
  // A as the automatic one. While there are no rates yet, the list is empty.
  const options = [...new Set(rates?.map(({ carrier }) => carrier))].map(
    (value, index): CarrierOption => ({ value, label: nameCarrier(value), isAutomatic: index === 0 }),
  );
  // A stored carrier that happens to lead the rates now is shown as automatic. If it isn't among
  // them, this is undefined and the placeholder names it instead.
  const chosen = preferred_carrier ? options.find(({ value }) => value === preferred_carrier) : options[0];

  // Passes `seen` and not `address`, which may already hold a colleague's newer value: compared
  // with that, nothing would seem to have changed.
  const choose = ({ value, isAutomatic }: CarrierOption) =>
    // The automatic choice isn't stored, so that it follows what carriers offer later.
    runAction(() => save(seen, { preferred_carrier: isAutomatic ? null : value }));

  return (
    <SelectField<CarrierOption>
      id={`carrier-${id}`}
      aria-label={t("adminClients:address.defaultCarrier")}
      options={options}
      value={chosen ?? null}
      // A carrier that doesn't come there now is still the one that was chosen.
      placeholder={preferred_carrier ? nameCarrier(preferred_carrier) : ""}
      isLoading={isRunning || (!rates && !hasFailed && Boolean(address.postcode))}
      isDisabled={isRunning}
      isSearchable={false}
      menuPlacement="auto"
      noOptionsMessage={() => t(hasFailed ? "common:unexpectedError" : "common:noResults")}
      formatOptionLabel={(option) => <CarrierLabel option={option} />}
      onMenuOpen={() => setSeen(address)}
      onChange={(option) => option && choose(option)}
    />
  );
}

function CarrierLabel({ option: { label, isAutomatic } }: { option: CarrierOption }) {
  const { t } = useTranslation("adminClients");
  const Icon = isAutomatic ? CheckCircleIcon : WarningIcon;
  return (
    <>
      {label}{" "}
      <Tag compact type={isAutomatic ? "default" : "warning"}>
        <Icon width={14} height={14} /> {t(isAutomatic ? "address.automaticSelection" : "address.explicitOverride")}
      </Tag>
    </>
  );
}
