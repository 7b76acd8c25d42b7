import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { CardIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { config_insurance_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../../clients/AcceptRefuseButtons";
import { useDecision } from "../../../useDecision";
import { ActivityEventContent } from "./ActivityEventContent";
import type { PrivateInsurance, PublicInsurance } from "./getRecentActivity";
import { SetPrivateInsuranceStatusDocument, SetPublicInsuranceStatusDocument } from "./RecentActivity.generated";

export function PublicInsuranceEvent({
  publicInsurance,
  clientUid,
}: {
  publicInsurance: PublicInsurance;
  clientUid: string;
}) {
  const [setStatus] = useMutation(SetPublicInsuranceStatusDocument);
  const { id, created_at, upload } = publicInsurance;
  const saveDecision = useDecision(clientUid, (client) => client.public_insurances.find((card) => card.id === id));

  const decide = (status: config_insurance_status_enum) =>
    saveDecision(publicInsurance, status, async (unchanged) => {
      const { data } = await setStatus({ variables: { id, unchanged, status } });
      return data?.update_public_insurance?.returning[0];
    });

  // The public card is told by its front.
  const pictures = { front_image_url: upload?.front_image_url };
  return <InsuranceEvent type="public" date={created_at} pictures={pictures} onDecide={decide} />;
}

export function PrivateInsuranceEvent({
  privateInsurance,
  clientUid,
}: {
  privateInsurance: PrivateInsurance;
  clientUid: string;
}) {
  const [setStatus] = useMutation(SetPrivateInsuranceStatusDocument);
  const { patient_uid, private_insurance_id, private_insurance } = privateInsurance;
  const { created_at, upload } = private_insurance;

  const saveDecision = useDecision(clientUid, (client) =>
    client.private_insurances.find((card) => card.private_insurance_id === private_insurance_id),
  );

  const decide = (status: config_insurance_status_enum) =>
    saveDecision(privateInsurance, status, async (unchanged) => {
      const variables = { patientUid: patient_uid, privateInsuranceId: private_insurance_id, unchanged, status };
      const { data } = await setStatus({ variables });
      return data?.update_patient_private_insurance?.returning[0];
    });

  return <InsuranceEvent type="private" date={created_at} pictures={upload} onDecide={decide} />;
}

interface InsuranceEventProps {
  type: "public" | "private";
  date: string;
  pictures: { front_image_url?: string | null; back_image_url?: string | null } | null;
  onDecide: (status: config_insurance_status_enum) => Promise<unknown>;
}

function InsuranceEvent({ type, date, pictures, onDecide }: InsuranceEventProps) {
  const { t } = useTranslation("adminClients");
  return (
    <ActivityEventContent
      title={`Insurance (${titleCase(t(`insurance.${type}`))})`}
      date={date}
      icon={<CardIcon width={20} height={20} />}
      actions={
        <AcceptRefuseButtons
          accept={() => onDecide(config_insurance_status_enum.Accepted)}
          refuse={() => onDecide(config_insurance_status_enum.Refused)}
        />
      }
    >
      <ImagePair leftImage={pictures?.front_image_url} rightImage={pictures?.back_image_url} />
    </ActivityEventContent>
  );
}
