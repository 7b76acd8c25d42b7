/*
 * Shows one address of a client as a table of details, in which only the carrier can be chosen and
 * the rest is plain display.
 */
import { useTranslation } from "react-i18next";
import { AddressLines } from "@/domain/delivery/AddressLines";
import { Tag } from "@/kit/feedback/Tag";
import { Card, CardSection } from "@/kit/layout/Card";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type { ClientAddress } from "../ClientRecord";
import styles from "./AddressCard.module.css";
import { CarrierSelect } from "./CarrierSelect";

/**
 * Takes the whole address, because the address lines and the carrier choice each need the full
 * record; the other rows use single fields of it.
 */
export function AddressCard({ address }: { address: ClientAddress }) {
  const { t } = useTranslation("adminClients");
  // `type` may be missing and is checked before it becomes part of a translation key, which would
  // otherwise end in "undefined" or "null". The tag for the default address likewise appears only
  // if `is_default` is set.
  const { id, contact_name, type, instructions, is_default } = address;

  return (
    <Card>
      <CardSection>
        <DetailTable>
          <DetailRow title={t("address.id")}>
            <div className={styles.first}>
              {id}
              {is_default && <Tag type="success">{t("address.default")}</Tag>}
            </div>
          </DetailRow>
          <DetailRow title={t("address.contactName")}>{contact_name}</DetailRow>
          <DetailRow title={t("address.type")}>{type && t(`address.addressType.${type}`)}</DetailRow>
          <DetailRow title={t("address.address")} verticalAlign="top">
            <AddressLines address={address} unitLabel={t("address.aptSuiteOrUnit")} />
          </DetailRow>
          <DetailRow title={t("address.instructions")}>{instructions}</DetailRow>
          <DetailRow title={t("address.defaultCarrier")}>
            <div className={styles.carrier}>
              <CarrierSelect address={address} />
            </div>
          </DetailRow>
        </DetailTable>
      </CardSection>
    </Card>
  );
}
