import { useMutation } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { titleCase } from "@/core/utilities/titleCase";
import { formatConsultationId } from "@/domain/displayIds";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { CameraIcon, RefreshIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { config_service_request_status_enum, config_upload_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../../clients/AcceptRefuseButtons";
import { useDecision } from "../../../useDecision";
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

  const decide = async (isApproved: boolean) => {
    const identityVerification = isApproved
      ? { approved_at: "now()", approved_by: ownUid }
      : { rejected_at: "now()", rejected_by: ownUid };
    // Or decided by this person already: the answer to an earlier try may have got lost.
    const own = { [isApproved ? "approved_by" : "rejected_by"]: { _eq: ownUid } };
    const unchanged = [{ _or: [{ approved_at: { _is_null: true }, rejected_at: { _is_null: true } }, own] }];
    const send = () => updateVerification({ variables: { id, unchanged, identityVerification } });
    const { data } = await sendOrFind(send, send);
    // A colleague was faster; what is decided leaves the list.
    if (!data?.update_identity_verification?.returning.length) throw new ChangedMeanwhile();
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

export function PrescriptionUploadEvent({
  prescriptionUpload,
  clientUid,
}: {
  prescriptionUpload: PrescriptionUpload;
  clientUid: string;
}) {
  const [setStatus] = useMutation(SetPrescriptionUploadStatusDocument);
  const { id, created_at, front_image_url, back_image_url } = prescriptionUpload;

  const saveDecision = useDecision(clientUid, (client) => client.prescriptionUploads.find((photo) => photo.id === id));

  const decide = (status: config_upload_status_enum) =>
    saveDecision(prescriptionUpload, status, async (unchanged) => {
      const { data } = await setStatus({ variables: { id, unchanged, status } });
      return data?.update_upload?.returning[0];
    });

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

export function RefillRequestEvent({
  serviceRequest,
  clientUid,
}: {
  serviceRequest: RefillRequest;
  clientUid: string;
}) {
  const language = useLanguage();
  const [setStatus] = useMutation(SetServiceRequestStatusDocument);
  const { id, created_at, medication, drug } = serviceRequest;
  const named = [medication, { id, drug, drug_equivalence: null }].find(
    (candidate) => candidate?.drug || candidate?.drug_equivalence,
  );

  const saveDecision = useDecision(clientUid, (client) => client.service_requests.find((request) => request.id === id));

  const decide = (status: config_service_request_status_enum) =>
    saveDecision(serviceRequest, status, async (unchanged) => {
      const { data } = await setStatus({ variables: { id, unchanged, status } });
      return data?.update_service_request?.returning[0];
    });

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
