/*
 * Lets a signed-in patient choose between uploading a prescription and transferring refills, and
 * opens the matching wizard as a modal of its own. One query by the user's own uid fetches the
 * patient with their dependents, and both wizards get the same props built from the answer. Until
 * there is a patient, the layout is told that it is loading. The modal's own onClose travels along
 * as dismissAddMedicationModal, so a finished wizard can close this choice too.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { IconTile } from "@/kit/icons/IconTile";
import { CameraIcon, PillIcon, RefreshIcon } from "@/kit/icons/pictures";
import { lazyModal } from "@/kit/layout/lazyModal";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { Section } from "@/kit/layout/Section";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { useModal } from "@/kit/modals/useModal";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { DependentsDocument } from "../../account/insurance/Insurance.generated";

/**
 * The dynamic import lets a bundler keep each wizard in a chunk of its own. The loader picks the
 * named export, since these modules have no default one.
 */
const NewPrescriptionWizard = lazyModal(async () => (await import("./NewPrescriptionWizard")).NewPrescriptionWizard);
const NewPharmacyTransferWizard = lazyModal(
  async () => (await import("./NewPharmacyTransferWizard")).NewPharmacyTransferWizard,
);

/** Two ways to get medication into the file: a photo of a prescription, or a transfer. */
export function AddMedicationModal({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("medication");
  const { data, error } = useQuery(DependentsDocument, { variables: { uid: useOwnUid() } });
  const patient = data?.patient_by_pk;
  // Only the first owned group is read. Without a patient or a group, dependents is an empty list,
  // and the wizards then offer no way back to the patient question.
  const wizardProps = {
    dismissAddMedicationModal: onClose,
    patient: patient ?? undefined,
    dependents: patient?.owned_patient_groups[0]?.patient_group_dependents ?? [],
  };
  const [addPrescription] = useModal(NewPrescriptionWizard, wizardProps);
  const [transfer] = useModal(NewPharmacyTransferWizard, wizardProps);

  // Thrown while rendering, the error goes to the nearest error boundary. As long as there is data
  // to draw, an error is passed over.
  if (!data && error) throw error;
  return (
    <ProcessModalLayout
      id="new-medication"
      title={t("addMedication.title")}
      onClose={onClose}
      loading={!patient}
      footer={<FormFooterButtons cancel={{ onClick: onClose, children: t("common:cancel") }} />}
    >
      <PageHeader
        icon={
          <IconTile>
            <PillIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("addMedication.twoWaysToDoIt")}</PageTitle>
        <Paragraph centered>{t("addMedication.newPrescriptionOrPharmacyTransfer")}</Paragraph>
      </PageHeader>
      <Section>
        <ActionListButton icon={<CameraIcon />} onClick={() => addPrescription({ animated: false })}>
          {t("addMedication.addANewPrescription")}
        </ActionListButton>
        <ActionListButton icon={<RefreshIcon />} onClick={() => transfer({ animated: false })}>
          {t("addMedication.transferYourRefillsFromAnotherPharmacy")}
        </ActionListButton>
      </Section>
    </ProcessModalLayout>
  );
}
