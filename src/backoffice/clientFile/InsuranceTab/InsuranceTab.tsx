/*
 * Draws a card for each insurance, or a notice when the client has neither a public nor a private
 * one. The two kinds are shaped differently: a public one holds its photos itself, while a private
 * one is a link whose photos sit on the insurance it points to.
 */
import { useTranslation } from "react-i18next";
import { EmptyState } from "@/kit/layout/EmptyState";
import { CardGrid } from "../../clients/CardGrid";
import type { ClientTabProps } from "../ClientTabProps";
import { InsuranceCard } from "./InsuranceCard";

/** What pays for the client's medication, the public plan first. */
export function InsuranceTab({ client: { public_insurances, private_insurances } }: ClientTabProps) {
  const { t } = useTranslation("adminClients");
  // The lengths are added up, so a single insurance of either kind is enough for the grid.
  if (public_insurances.length + private_insurances.length === 0) {
    return <EmptyState title={t("insurance.noInsurance")} />;
  }
  return (
    <CardGrid>
      {public_insurances.map(({ id, status, upload }) => (
        <InsuranceCard key={id} type="public" status={status} upload={upload} />
      ))}
      {private_insurances.map(({ private_insurance_id, status, private_insurance }) => (
        <InsuranceCard
          key={`private ${private_insurance_id}`}
          type="private"
          status={status}
          upload={private_insurance.upload}
        />
      ))}
    </CardGrid>
  );
}
