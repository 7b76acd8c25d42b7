/*
 * Lists a client's open entries in one card. getRecentActivity selects and sorts them, CalmList
 * lays them out by key, and ActivityEvent picks the component that draws each one. The kind ties
 * these steps together: it is part of the key and decides the type of the event. Saving a decision
 * is left to the components of the single events.
 */
import { useTranslation } from "react-i18next";
import { assertNever } from "@/core/utilities/assertNever";
import { Card } from "@/kit/layout/Card";
import { CalmList } from "@/kit/lists/CalmList";
import type { ClientRecord } from "../../../ClientRecord";
import {
  ConsultationEvent,
  IdentityVerificationEvent,
  PrescriptionUploadEvent,
  RefillRequestEvent,
} from "./activityEvents";
import { type ClientActivity, getRecentActivity } from "./getRecentActivity";
import { PrivateInsuranceEvent, PublicInsuranceEvent } from "./insuranceEvents";

/** What the client has sent and nobody has decided on. */
export function RecentActivity({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  return (
    <Card title={t("recentActivity")}>
      <CalmList rows={getRecentActivity(client)} about={client.uid} getKey={getKey}>
        {(activity) => <ActivityEvent activity={activity} />}
      </CalmList>
    </Card>
  );
}

function getKey({ kind, event }: ClientActivity) {
  // Ids of different kinds may coincide, so the kind goes in front: an upload and a refill request
  // with id 7 become "prescriptionUpload 7" and "refillRequest 7". A private insurance is told
  // apart by the id of its policy.
  return `${kind} ${kind === "privateInsurance" ? event.private_insurance_id : event.id}`;
}

/**
 * Kind and event are taken apart in the parameter itself, which lets TypeScript keep them linked:
 * inside each case, event has the type that belongs to that kind.
 */
function ActivityEvent({ activity: { kind, event } }: { activity: ClientActivity }) {
  switch (kind) {
    case "consultation":
      return <ConsultationEvent consultation={event} />;
    case "prescriptionUpload":
      return <PrescriptionUploadEvent prescriptionUpload={event} />;
    case "refillRequest":
      return <RefillRequestEvent serviceRequest={event} />;
    case "publicInsurance":
      return <PublicInsuranceEvent publicInsurance={event} />;
    case "privateInsurance":
      return <PrivateInsuranceEvent privateInsurance={event} />;
    case "identityVerification":
      return <IdentityVerificationEvent identityVerification={event} />;
    default:
      // With all kinds handled above, kind has the type never here. A kind added to ClientActivity
      // without a case of its own no longer fits, and the compiler points to this line.
      return assertNever(kind);
  }
}
