/*
 * Loads the medication of a client and their dependents and lays it out as one panel per person,
 * the client first. A medication's id in the address opens its details over the list, which stays
 * in place below. The photographed prescriptions come from the client's record and not from this
 * query.
 */
import { useTranslation } from "react-i18next";
import { Route, Routes } from "react-router-dom";
import { formatName } from "@/core/utilities/formatName";
import { Loader } from "@/kit/feedback/Loader";
import { MedicationDetailsSidebar } from "../../medication/MedicationDetailsSidebar/MedicationDetailsSidebar";
import { useClientMedicationQuery } from "../../medication/useClientMedicationQuery";
import type { ClientTabProps } from "../ClientTabProps";
import { FamilyMedicationPanel } from "./FamilyMedicationPanel";
import { PrescriptionUploads } from "./PrescriptionUploads";

/** What the client and those they take care of take, and the prescriptions that they photographed. */
export function MedicationTab({ client: { uid, prescriptionUploads } }: ClientTabProps) {
  const { t } = useTranslation(["adminCommon", "family"]);
  const { data, error } = useClientMedicationQuery(uid);
  const owner = data?.patient_by_pk;
  // Taken from the first group the client owns; without a group there are no dependents, and just
  // the client's own panel is shown.
  const dependents = owner?.owned_patient_groups[0]?.patient_group_dependents ?? [];

  // An error matters while there is nothing to show. If a later load fails, the data already there
  // stays on screen.
  if (!data && error) throw error;
  if (!owner) return <Loader />;

  return (
    <>
      <Routes>
        <Route path=":id" element={<MedicationDetailsSidebar />} />
        <Route path="*" element={null} />
      </Routes>
      <div>
        <FamilyMedicationPanel fullName={formatName(owner)} role={t("adminCommon:mainAccount")} patient={owner} />
        {dependents.map(
          ({ id, relationship, patient }) =>
            patient && (
              <FamilyMedicationPanel
                key={id}
                fullName={formatName(patient)}
                role={t(`family:relationshipType.${relationship ?? "DEPENDENT"}`)}
                patient={patient}
              />
            ),
        )}
      </div>
      {prescriptionUploads.length > 0 && <PrescriptionUploads uploads={prescriptionUploads} />}
    </>
  );
}
