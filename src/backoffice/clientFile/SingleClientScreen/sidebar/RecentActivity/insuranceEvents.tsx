import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { titleCase } from "@/core/utilities/titleCase";
import { CardIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { config_insurance_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../../clients/AcceptRefuseButtons";
import { ActivityEventContent } from "./ActivityEventContent";
import type { PrivateInsurance, PublicInsurance } from "./getRecentActivity";
import { SetPrivateInsuranceStatusDocument, SetPublicInsuranceStatusDocument } from "./RecentActivity.generated";

export function PublicInsuranceEvent({ publicInsurance }: { publicInsurance: PublicInsurance }) {
  const [setStatus] = useMutation(SetPublicInsuranceStatusDocument);
  const { id, created_at, upload } = publicInsurance;

  const decide = async (status: config_insurance_status_enum) => {
    const { data } = await setStatus({ variables: { id, status } });
    if (!data?.update_public_insurance?.returning.length) fail("The decision wasn't saved");
  };

  // The public card is told by its front.
  const pictures = { front_image_url: upload?.front_image_url };
  return <InsuranceEvent type="public" date={created_at} pictures={pictures} onDecide={decide} />;
}

export function PrivateInsuranceEvent({ privateInsurance }: { privateInsurance: PrivateInsurance }) {
  const [setStatus] = useMutation(SetPrivateInsuranceStatusDocument);
  const { patient_uid, private_insurance_id, private_insurance } = privateInsurance;
  const { created_at, upload } = private_insurance;

  const decide = async (status: config_insurance_status_enum) => {
    const variables = { patientUid: patient_uid, privateInsuranceId: private_insurance_id, status };
    const { data } = await setStatus({ variables });
    if (!data?.update_patient_private_insurance?.returning.length) fail("The decision wasn't saved");
  };

  return <InsuranceEvent type="private" date={created_at} pictures={upload} onDecide={decide} />;
}

interface InsuranceEventProps {
  type: "public" | "private";
  date: string;
  pictures: { front_image_url?: string | null; back_image_url?: string | null } | null;
  onDecide: (status: config_insurance_status_enum) => Promise<void>;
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
