/*
 * Groups the fields about a new person into general details, address and communication. It takes
 * no props and passes none to its sections, so their values live in the surrounding form. The
 * titled section defined here also serves the rest of the assignment form.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormFields } from "@/kit/fields/FormFields";
import styles from "./PatientFromReferralForm.module.css";
import { ReferralAddressSection } from "./ReferralAddressSection";
import { ReferralCommunicationSection } from "./ReferralCommunicationSection";
import { ReferralGeneralSection } from "./ReferralGeneralSection";

/** Somebody of whom the pharmacy knows only what the fax tells. Stands inside the form's provider. */
export function PatientFromReferralForm() {
  const { t } = useTranslation("adminFaxes");
  return (
    <>
      <FormSection title={t("patientFromReferralForm.form.sections.generalInformation")}>
        <ReferralGeneralSection />
      </FormSection>
      <FormSection title={t("patientFromReferralForm.form.sections.address")}>
        <ReferralAddressSection />
      </FormSection>
      <FormSection title={t("patientFromReferralForm.form.sections.communication")}>
        <ReferralCommunicationSection />
      </FormSection>
    </>
  );
}

/** Fields under a title. */
export function FormSection({ title, children }: { title: string; children: ReactNode }) {
  // Sections may be nested: for a new account this whole form stands inside another one, so the
  // styles have to hold at both levels.
  return (
    <section className={styles.section}>
      <h3>{title}</h3>
      <FormFields>{children}</FormFields>
    </section>
  );
}
