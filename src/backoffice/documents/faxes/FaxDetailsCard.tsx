/*
 * Shows one fax as a table of titled rows. The provider's properties are parsed once at the top
 * and feed the rows for numbers, pages, provider status and error. Type, birthday, error and the
 * verdict on the automatic proposal have a row only when there is something to show, while the
 * other rows stay even if their value is empty.
 */
import { useTranslation } from "react-i18next";
import { z } from "zod";
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import { Card, CardSection } from "@/kit/layout/Card";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import { readLeadDetails } from "../../clients/readLeadDetails";
import type { fax_detailsFragment } from "./Fax.generated";
import { FaxAccountLabel } from "./FaxAccountLabel";
import { FaxSendStatusBadge } from "./FaxSendStatusBadge";
import { FaxStatusBadge } from "./FaxStatusBadge";
import { getFaxProvider, getProviderStatus, parseFaxProperties } from "./faxProperties";

/** All that is known of a fax beside its pages. */
export function FaxDetailsCard({ fax }: { fax: fax_detailsFragment }) {
  const { t } = useTranslation("adminFaxes");
  const properties = parseFaxProperties(fax.properties);
  // The billed count goes before `NumPages`: with 2 billed of 3 the row shows 2. A billed count of
  // 0 is shown too, since `??` passes over null and undefined only.
  const { From, To, NumPagesBilled, NumPages, ErrorCode } = properties;
  // A patient's own birthday wins, and the lead's payload is read only if there is none. Without
  // an account `readLeadDetails` is given undefined.
  const birthday = fax.account?.patient?.birthday ?? readLeadDetails(fax.account?.acquired_patient?.payload).birthday;

  return (
    <Card title={t("faxDetails")}>
      <CardSection>
        <DetailTable>
          <DetailRow title={t("status")}>
            <FaxStatusBadge status={fax.status} />
          </DetailRow>
          <DetailRow title={t("sendStatus")}>
            <FaxSendStatusBadge fax={fax} />
          </DetailRow>
          {fax.type && <DetailRow title={t("type")}>{titleCase(fax.type)}</DetailRow>}
          <DetailRow title={t("patient")}>
            <FaxAccountLabel account={fax.account} />
          </DetailRow>
          {birthday && <DetailRow title={t("dateOfBirth")}>{birthday}</DetailRow>}
          <DetailRow title={t("direction.label")}>
            {t(fax.direction === "INBOUND" ? "direction.inbound" : "direction.outbound")}
          </DetailRow>
          <DetailRow title={t("from")}>{From}</DetailRow>
          <DetailRow title={t("to")}>{To}</DetailRow>
          <DetailRow title={t("pages")}>{NumPagesBilled ?? NumPages}</DetailRow>
          <DetailRow title={t("provider")}>{getFaxProvider(fax)}</DetailRow>
          <DetailRow title={t("status")}>{getProviderStatus(fax, properties)}</DetailRow>
          {ErrorCode && <DetailRow title={t("hellofaxError")}>{t(`hellofaxErrors.${ErrorCode}`, ErrorCode)}</DetailRow>}
          {fax.ai_assignation != null && fax.status === "ASSIGNED" && (
            <DetailRow title={t("aiAssignation.label")}>
              <ProposalResult fax={fax} />
            </DetailRow>
          )}
        </DetailTable>
      </CardSection>
    </Card>
  );
}

/**
 * Names just the two values that are compared below. A proposal that lacks either makes `parse`
 * throw while the card is drawn.
 */
const proposalSchema = z.object({ type: z.string(), patient: z.object({ uid: z.string() }) });

/** Whether staff left the automatic proposal as it was. */
function ProposalResult({ fax }: { fax: fax_detailsFragment }) {
  const { t } = useTranslation("adminFaxes");
  const { type, patient } = proposalSchema.parse(fax.ai_assignation);
  // Both must match. A proposal of type "DOCTOR" for the uid "a" counts as changed if the fax is
  // now a "DOCTOR" one of the account "b". Without an account the right side is undefined, which
  // equals no string, so that counts as changed too.
  const isKept = type === fax.type && patient.uid === fax.account?.uid;
  return (
    <Tag type={isKept ? "success" : "danger"}>
      {t(isKept ? "aiAssignation.status.successful" : "aiAssignation.status.unsuccessful")}
    </Tag>
  );
}
