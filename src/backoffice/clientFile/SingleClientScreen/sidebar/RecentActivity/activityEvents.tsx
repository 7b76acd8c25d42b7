import { useMutation } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { titleCase } from "@/core/utilities/titleCase";
import { formatConsultationId } from "@/domain/displayIds";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { CameraIcon, RefreshIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { config_service_request_status_enum, config_upload_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../../clients/AcceptRefuseButtons";
import { ActivityEventContent } from "./ActivityEventContent";
import type { Consultation, IdentityVerification, PrescriptionUpload, RefillRequest } from "./getRecentActivity";
import {
  SetPrescriptionUploadStatusDocument,
  SetServiceRequestStatusDocument,
  UpdateIdentityVerificationDocument,
} from "./RecentActivity.generated";

const iconSize = { width: 20, height: 20 };

export function ConsultationEvent({ consultation }: { consultation: Consultation }) {
  const { seq_id, created_at, consultation_program } = consultation;
  return (
    <ActivityEventContent
      title={`${formatConsultationId(seq_id)} - ${titleCase(consultation_program?.program ?? "")} Consultation`}
      date={created_at}
    />
  );
}

export function IdentityVerificationEvent({ identityVerification }: { identityVerification: IdentityVerification }) {
  const ownUid = useOwnUid();
  const [updateVerification] = useMutation(UpdateIdentityVerificationDocument);
  const { id, method, created_at, upload } = identityVerification;

  /** A colleague may have decided otherwise at the same moment: only the last decision stands. */
  const decide = async (isApproved: boolean) => {
    const now = new Date().toISOString();
    const { data } = await updateVerification({
      variables: {
        id,
        identityVerification: {
          approved_at: isApproved ? now : null,
          approved_by: isApproved ? ownUid : null,
          rejected_at: isApproved ? null : now,
          rejected_by: isApproved ? null : ownUid,
        },
      },
    });
    if (!data?.update_identity_verification_by_pk) fail("The decision wasn't saved");
  };

  return (
    <ActivityEventContent
      title={`Identity Verification (${titleCase(method)})`}
      date={created_at}
      actions={<AcceptRefuseButtons accept={() => decide(true)} refuse={() => decide(false)} />}
    >
      <ImagePair leftImage={upload?.front_image_url} />
    </ActivityEventContent>
  );
}

export function PrescriptionUploadEvent({ prescriptionUpload }: { prescriptionUpload: PrescriptionUpload }) {
  const [setStatus] = useMutation(SetPrescriptionUploadStatusDocument);
  const { id, created_at, front_image_url, back_image_url } = prescriptionUpload;

  const decide = async (status: config_upload_status_enum) => {
    const { data } = await setStatus({ variables: { id, status } });
    if (!data?.update_upload?.returning.length) fail("The decision wasn't saved");
  };

  return (
    <ActivityEventContent
      title="Prescription"
      date={created_at}
      icon={<CameraIcon {...iconSize} />}
      actions={
        <AcceptRefuseButtons
          accept={() => decide(config_upload_status_enum.Accepted)}
          refuse={() => decide(config_upload_status_enum.Refused)}
        />
      }
    >
      <ImagePair leftImage={front_image_url} rightImage={back_image_url} />
    </ActivityEventContent>
  );
}

export function RefillRequestEvent({ serviceRequest }: { serviceRequest: RefillRequest }) {
  const language = useLanguage();
  const [setStatus] = useMutation(SetServiceRequestStatusDocument);
  const { id, created_at, medication, drug } = serviceRequest;
  const named = [medication, { id, drug, drug_equivalence: null }].find(
    (candidate) => candidate?.drug || candidate?.drug_equivalence,
  );

  const decide = async (status: config_service_request_status_enum) => {
    const { data } = await setStatus({ variables: { id, status } });
    if (!data?.update_service_request?.returning.length) fail("The decision wasn't saved");
  };

  return (
    <ActivityEventContent
      title="Refill Request"
      date={created_at}
      icon={<RefreshIcon {...iconSize} />}
      actions={
        <AcceptRefuseButtons
          accept={() => decide(config_service_request_status_enum.Accepted)}
          refuse={() => decide(config_service_request_status_enum.Rejected)}
        />
      }
    >
      {named && getMedicationDisplay(named).getNameWithStrength(language)}
    </ActivityEventContent>
  );
}
