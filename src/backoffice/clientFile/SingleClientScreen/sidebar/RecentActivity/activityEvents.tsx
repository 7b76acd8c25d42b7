/*
 * Draws the entries for consultations, identity checks, prescription uploads and refill requests,
 * all in the same frame with a title and a date. Where there is something to decide, the two
 * buttons call a local decide function, which hands the loaded row and the changed fields to the
 * save function from useRecordSave. That hook is given one document that updates the record and
 * one that reads its present state. What differs between the kinds is which columns hold the
 * decision and which words they use.
 */
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { titleCase } from "@/core/utilities/titleCase";
import { formatConsultationId } from "@/domain/displayIds";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { CameraIcon, RefreshIcon } from "@/kit/icons/pictures";
import { ImagePair } from "@/kit/media/ImagePair";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { config_service_request_status_enum, config_upload_status_enum } from "@/schema/generated/enumerations";
import { AcceptRefuseButtons } from "../../../../clients/AcceptRefuseButtons";
import { hasProduct } from "../../../../medication/hasProduct";
import { describeDecision } from "../../../describeDecision";
import { ActivityEventContent } from "./ActivityEventContent";
import type { Consultation, IdentityVerification, PrescriptionUpload, RefillRequest } from "./getRecentActivity";
import {
  IdentityVerificationNowDocument,
  PrescriptionUploadStatusNowDocument,
  ServiceRequestStatusNowDocument,
  SetPrescriptionUploadStatusDocument,
  SetServiceRequestStatusDocument,
  UpdateIdentityVerificationDocument,
} from "./RecentActivity.generated";

const iconSize = { width: 20, height: 20 };

export function ConsultationEvent({ consultation }: { consultation: Consultation }) {
  // This kind has no buttons, so the entry only informs. Without a program the title falls back to
  // an empty string in that place and still shows the consultation's number.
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
  const { method, created_at, upload } = identityVerification;
  // Approval and refusal are in separate columns, so the two are named as one group: a colleague's
  // approval matters to a refusal, even though the refusal itself writes only rejected_by.
  const save = useRecordSave({
    update: UpdateIdentityVerificationDocument,
    now: IdentityVerificationNowDocument,
    together: [["approved_by", "rejected_by"]],
  });

  // The decision doubles as the start of the column names: "approved" sets approved_by to the
  // staff member's own uid and approved_at to the time. The time is added only to the variables,
  // outside the change that save is given, and is sent as the text "now()" instead of a reading of
  // the browser's clock.
  const decide = (decision: "approved" | "rejected") =>
    save(
      identityVerification,
      { [`${decision}_by`]: ownUid },
      { variables: ({ set }) => ({ set: { ...set, [`${decision}_at`]: "now()" } }) },
    );

  return (
    <ActivityEventContent
      title={`Identity Verification (${titleCase(method)})`}
      date={created_at}
      actions={<AcceptRefuseButtons accept={() => decide("approved")} refuse={() => decide("rejected")} />}
    >
      <ImagePair leftImage={upload?.front_image_url} />
    </ActivityEventContent>
  );
}

export function PrescriptionUploadEvent({ prescriptionUpload }: { prescriptionUpload: PrescriptionUpload }) {
  const { created_at, front_image_url, back_image_url } = prescriptionUpload;
  const save = useRecordSave({ update: SetPrescriptionUploadStatusDocument, now: PrescriptionUploadStatusNowDocument });
  // The decision is one status column here, so a single field is the whole change, and no columns
  // need to be grouped as for the identity check.
  const decide = (status: config_upload_status_enum) =>
    save(prescriptionUpload, { status }, { describe: describeDecision });

  return (
    <ActivityEventContent
      title="Prescription"
      date={created_at}
      icon={<CameraIcon {...iconSize} />}
      actions={<AcceptRefuseButtons accept={() => decide("ACCEPTED")} refuse={() => decide("REFUSED")} />}
    >
      <ImagePair leftImage={front_image_url} rightImage={back_image_url} />
    </ActivityEventContent>
  );
}

export function RefillRequestEvent({ serviceRequest }: { serviceRequest: RefillRequest }) {
  const language = useLanguage();
  const { id, created_at, medication, drug } = serviceRequest;
  // Takes the first candidate that names a product: the request's medication or, failing that, its
  // drug put into the shape of a medication, with the request's own id. A null medication is
  // skipped, so a request with only a drug shows that drug. If neither has a product, the result
  // is undefined and the entry shows no name.
  const named = [medication, { id, drug, drug_equivalence: null }].find(
    (candidate) => candidate && hasProduct(candidate),
  );
  const save = useRecordSave({ update: SetServiceRequestStatusDocument, now: ServiceRequestStatusNowDocument });
  // The status type is the one for service requests, whose word for a no is REJECTED; the upload
  // above uses REFUSED.
  const decide = (status: config_service_request_status_enum) =>
    save(serviceRequest, { status }, { describe: describeDecision });

  return (
    <ActivityEventContent
      title="Refill Request"
      date={created_at}
      icon={<RefreshIcon {...iconSize} />}
      actions={<AcceptRefuseButtons accept={() => decide("ACCEPTED")} refuse={() => decide("REJECTED")} />}
    >
      {named && getMedicationDisplay(named).getNameWithStrength(language)}
    </ActivityEventContent>
  );
}
