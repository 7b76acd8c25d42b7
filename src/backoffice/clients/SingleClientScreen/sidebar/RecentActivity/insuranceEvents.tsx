/*
 * Shows a public or private insurance that awaits a decision, with pictures of the card and
 * buttons to accept or refuse it. Both components work alike: a button calls decide with the new
 * status, decide runs the mutation, and requireRow checks that a row was really changed. They
 * differ in how the row is found, and in that a private card also shows its back.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { CardIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { config_insurance_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../AcceptRefuseButtons";
import { ActivityEventContent } from "./ActivityEventContent";
import type { PrivateInsurance, PublicInsurance } from "./getRecentActivity";
import { SetPrivateInsuranceStatusDocument, SetPublicInsuranceStatusDocument } from "./RecentActivity.generated";
import { requireRow } from "./requireRow";

export function PublicInsuranceEvent({ publicInsurance }: { publicInsurance: PublicInsurance }) {
  const { t } = useTranslation("adminClients");
  const [setStatus] = useMutation(SetPublicInsuranceStatusDocument);
  // The public insurance is a row of its own, so its id alone is enough to update it. The upload
  // may be missing, in which case the image is passed as undefined.
  const { id, created_at, upload } = publicInsurance;

  // Hands its promise back to AcceptRefuseButtons, so a failed decision reaches them as a
  // rejection.
  const decide = async (status: config_insurance_status_enum) => {
    const { data } = await setStatus({ variables: { id, status } });
    // An update that matches no row gives an empty list and no error; without this check it would
    // pass for a saved decision.
    requireRow(data?.update_public_insurance?.returning);
  };

  return (
    <ActivityEventContent
      title={`Insurance (${titleCase(t("insurance.public"))})`}
      date={created_at}
      icon={<CardIcon width={20} height={20} />}
      actions={
        <AcceptRefuseButtons
          accept={() => decide(config_insurance_status_enum.Accepted)}
          refuse={() => decide(config_insurance_status_enum.Refused)}
        />
      }
    >
      <ImagePair leftImage={upload?.front_image_url} />
    </ActivityEventContent>
  );
}

export function PrivateInsuranceEvent({ privateInsurance }: { privateInsurance: PrivateInsurance }) {
  const { t } = useTranslation("adminClients");
  const [setStatus] = useMutation(SetPrivateInsuranceStatusDocument);
  // The row here links a patient to an insurance. The date and the pictures belong to the nested
  // insurance, while the status is set on the link.
  const { patient_uid, private_insurance_id, private_insurance } = privateInsurance;
  const { created_at, upload } = private_insurance;

  // It takes both keys to find the link: the insurance id alone doesn't say whose status is meant.
  const decide = async (status: config_insurance_status_enum) => {
    const variables = { patientUid: patient_uid, privateInsuranceId: private_insurance_id, status };
    const { data } = await setStatus({ variables });
    requireRow(data?.update_patient_private_insurance?.returning);
  };

  return (
    <ActivityEventContent
      title={`Insurance (${titleCase(t("insurance.private"))})`}
      date={created_at}
      icon={<CardIcon width={20} height={20} />}
      actions={
        <AcceptRefuseButtons
          accept={() => decide(config_insurance_status_enum.Accepted)}
          refuse={() => decide(config_insurance_status_enum.Refused)}
        />
      }
    >
      <ImagePair leftImage={upload?.front_image_url} rightImage={upload?.back_image_url} />
    </ActivityEventContent>
  );
}
