/*
 * Loads the renewal request named in the address, keeps it up to date and lays out the screen
 * around it. The outer component deals with loading, so the view can count on a request and hand
 * its parts to the panels. Dependents are worked out in one place, which keeps the sidebar and the
 * item list in agreement about who they are.
 */
import { useTranslation } from "react-i18next";
import { Route, Routes, useParams } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { formatRenewalRequestId } from "@/domain/displayIds";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MedicationDetailsSidebar } from "../../../medication/MedicationDetailsSidebar/MedicationDetailsSidebar";
import { getDependents, type RenewalRequest } from "./getRenewalPeople";
import { RenewalItemsByPatient } from "./RenewalItemsByPatient";
import { RenewalPatientInfo } from "./RenewalPatientInfo";
import { RenewalRequestNotes } from "./RenewalRequestNotes";
import { RenewalStatusAndDocuments } from "./RenewalStatusAndDocuments";
import { SinglePrescriptionRenewalRequestDocument } from "./SingleRenewalRequestScreen.generated";
import styles from "./SingleRenewalRequestScreen.module.css";

/** What doctors are asked to renew for a patient and their family, and how far that has come. */
export function SingleRenewalRequestScreen() {
  const { t } = useTranslation("adminPrescriptionRenewals");
  const { id = "" } = useParams();
  // An answer without a request ends in fail, so it can't pass for one that is still loading.
  const request = useLiveRecord(
    SinglePrescriptionRenewalRequestDocument,
    { uid: id },
    (data) => data.prescription_renewal_request_by_pk ?? fail("prescription renewal request not found"),
  );
  usePageTitle(t("title"));

  // The key mounts a fresh view for another id, so no component state carries over from one
  // request to the next.
  return request ? <RenewalRequestView key={id} prescriptionRenewalRequest={request} /> : <Loader />;
}

function RenewalRequestView({ prescriptionRenewalRequest: request }: { prescriptionRenewalRequest: RenewalRequest }) {
  const language = useLanguage();
  const { patient } = request;
  // Items for the patient, a child and the same child again yield that child once.
  const dependents = getDependents(request);

  // Within the nested route, id means the medication; the useParams call above still reads the
  // request's. The catch-all route renders nothing when no medication is open.
  return (
    <AdminPageLayout
      title={`${formatRenewalRequestId(request.seq_id)} / ${formatDate(request.created_at, language, "full")}`}
      sidebar={<RenewalPatientInfo patient={patient} dependents={dependents} />}
    >
      <div className={styles.columns}>
        <RenewalStatusAndDocuments prescriptionRenewal={request} />
        <RenewalRequestNotes renewalRequest={request} />
      </div>
      <Routes>
        <Route path="medication/:id" element={<MedicationDetailsSidebar />} />
        <Route path="*" element={null} />
      </Routes>
      <RenewalItemsByPatient
        patient={patient}
        dependents={dependents}
        prescriptionRenewalRequestItems={request.prescription_renewal_request_items}
      />
    </AdminPageLayout>
  );
}
