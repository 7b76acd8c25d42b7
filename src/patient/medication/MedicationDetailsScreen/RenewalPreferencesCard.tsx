import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { Notice } from "@/kit/feedback/Notice";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { useModal } from "@/kit/modals/useModal";

const ModificationRequestModal = lazyModal(
  async () => (await import("./ModificationRequestModal")).ModificationRequestModal,
);

/** What comes by itself is changed by the pharmacy, on request. */
export function RenewalPreferencesCard({ medicationId }: { medicationId: number }) {
  const { t } = useTranslation("medication");
  const [presentModificationRequest] = useModal(ModificationRequestModal, { medicationId });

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
