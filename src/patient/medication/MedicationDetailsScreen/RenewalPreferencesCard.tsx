/*
 * Tells the patient that automatic renewal is changed through the pharmacy, and opens the request
 * form from a button. useModal ties the form to this medication and its patient, so the button
 * passes no arguments.
 */
import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { Notice } from "@/kit/feedback/Notice";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { useModal } from "@/kit/modals/useModal";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";

/**
 * Stands outside the component so that a render does not create a new modal type. The dynamic
 * import lets the form's code load separately from this card.
 */
const ModificationRequestModal = lazyModal(
  async () => (await import("./ModificationRequestModal")).ModificationRequestModal,
);

/** What comes by itself is changed by the pharmacy, on request. */
export function RenewalPreferencesCard({
  medication: { id, patient },
}: {
  medication: medication_display_fieldsFragment;
}) {
  const { t } = useTranslation("medication");
  const [presentModificationRequest] = useModal(ModificationRequestModal, {
    medicationId: id,
    patientUid: patient?.uid,
  });

  return (
    <Section title={t("renewalPreferences.preferencesTitle")}>
      <Notice title={t("renewalPreferences.automaticRenewal")}>
        <p>{t("renewalPreferences.contactUs")}</p>
        <TextButton onClick={() => presentModificationRequest()}>
          {t("renewalPreferences.requestModification")}
        </TextButton>
      </Notice>
    </Section>
  );
}
