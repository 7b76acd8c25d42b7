/*
 * Draws public and private insurances that wait for a decision through one shared component. The
 * two outer components know where their record keeps the date, the pictures and the status, and
 * how it is saved. The shared one gets just those values and a callback that takes the chosen
 * status. Both save through useRecordSave with the row as it was loaded, so a decision is made
 * against what the staff member saw.
 */
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { CardIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { config_insurance_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../../clients/AcceptRefuseButtons";
import { describeDecision } from "../../../describeDecision";
import { ActivityEventContent } from "./ActivityEventContent";
import type { PrivateInsurance, PublicInsurance } from "./getRecentActivity";
import {
  PrivateInsuranceStatusNowDocument,
  PublicInsuranceStatusNowDocument,
  SetPrivateInsuranceStatusDocument,
  SetPublicInsuranceStatusDocument,
} from "./RecentActivity.generated";

export function PublicInsuranceEvent({ publicInsurance }: { publicInsurance: PublicInsurance }) {
  const { created_at, upload } = publicInsurance;
  // Only the status is written, but deleted_at is grouped with it, so that a card removed in the
  // meantime also bears on the decision.
  const save = useRecordSave({
    update: SetPublicInsuranceStatusDocument,
    now: PublicInsuranceStatusNowDocument,
    // The client may have replaced the card.
    together: [["status", "deleted_at"]],
  });
  return (
    <InsuranceEvent
      type="public"
      date={created_at}
      // The public card is told by its front.
      pictures={{ front_image_url: upload?.front_image_url }}
      onDecide={(status) => save(publicInsurance, { status }, { describe: describeDecision })}
    />
  );
}

export function PrivateInsuranceEvent({ privateInsurance }: { privateInsurance: PrivateInsurance }) {
  // The record is the link between the client and a policy. Date and pictures come from the
  // policy, while the status belongs to the link, so it is the link that is handed to save below.
  const { created_at, upload } = privateInsurance.private_insurance;
  const save = useRecordSave({
    update: SetPrivateInsuranceStatusDocument,
    now: PrivateInsuranceStatusNowDocument,
    // The answer holds a list even for one link, so its first entry is taken. An empty list gives
    // undefined.
    read: (answer) => answer.patient_private_insurance[0],
  });
  return (
    <InsuranceEvent
      type="private"
      date={created_at}
      pictures={upload}
      onDecide={(status) => save(privateInsurance, { status }, { describe: describeDecision })}
    />
  );
}

interface InsuranceEventProps {
  type: "public" | "private";
  date: string;
  /**
   * Each picture can be missing, and so can the whole object when a policy has no upload. The
   * public event leaves the back out, so its right image is undefined.
   */
  pictures: { front_image_url?: string | null; back_image_url?: string | null } | null;
  /**
   * The promise of the save is passed back to the buttons through accept and refuse; a callback
   * that dropped it would leave them nothing to wait for.
   */
  onDecide: (status: config_insurance_status_enum) => Promise<unknown>;
}

/**
 * The type also picks the translation: "public" reads the key insurance.public, and its
 * title-cased text goes in brackets, which gives "Insurance (Public)" in English.
 */
function InsuranceEvent({ type, date, pictures, onDecide }: InsuranceEventProps) {
  const { t } = useTranslation("adminClients");
  return (
    <ActivityEventContent
      title={`Insurance (${titleCase(t(`insurance.${type}`))})`}
      date={date}
      icon={<CardIcon width={20} height={20} />}
      actions={<AcceptRefuseButtons accept={() => onDecide("ACCEPTED")} refuse={() => onDecide("REFUSED")} />}
    >
      <ImagePair leftImage={pictures?.front_image_url} rightImage={pictures?.back_image_url} />
    </ActivityEventContent>
  );
}
