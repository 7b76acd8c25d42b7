/*
 * Renders the insurance questions and, beside a yes to private or public insurance, the picture of
 * the matching card. The answers are watched in the form, whereas the card paths come from the
 * client record through `findInsuranceCards`. `CardPicture` turns such a path into an image from
 * the active tenant's storage.
 */
import { ref } from "firebase/storage";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { Section } from "@/kit/layout/Section";
import { StorageImage } from "@/kit/media/StorageImage";
import { type CallSectionProps, useCallFieldProps, YesNoField } from "../callFields";
import { findInsuranceCards } from "../findInsuranceCards";
import type { IntroductionCallFormValues } from "../IntroductionCallFormValues";
import styles from "../IntroductionCallModal.module.css";

export function InsuranceSection({ client, isAsked }: CallSectionProps) {
  const { t } = useTranslation("adminClients");
  const fieldProps = useCallFieldProps();
  // Watching makes the section render again when an answer changes, so a picture appears or goes
  // along with its yes or no.
  const [hasPrivate, hasPublic] = useWatch<IntroductionCallFormValues, ["hasPrivateInsurance", "hasPublicInsurance"]>({
    name: ["hasPrivateInsurance", "hasPublicInsurance"],
  });
  const { privateCard, publicCard } = findInsuranceCards(client);

  // A picture needs both the question to be asked and its answer to be yes; a yes left in the form
  // for a question no longer asked shows no card.
  return (
    <Section title={t("introductionCall.sections.titles.insurance")}>
      <FormFields>
        <YesNoField name="hasInsurance" />
        {isAsked("hasPrivateInsurance") && <YesNoField name="hasPrivateInsurance" />}
        {isAsked("hasPrivateInsurance") && hasPrivate && <CardPicture path={privateCard} />}
        {isAsked("privateInsuranceCompanyName") && <InputField {...fieldProps("privateInsuranceCompanyName")} />}
        {isAsked("hasPublicInsurance") && <YesNoField name="hasPublicInsurance" />}
        {isAsked("hasPublicInsurance") && hasPublic && <CardPicture path={publicCard} />}
      </FormFields>
    </Section>
  );
}

/** To read from, to the client. */
function CardPicture({ path }: { path?: string | null }) {
  const { activeTenantStorage } = useTenantStorage();
  // A client without a stored card has no path, and the expression then yields that empty value,
  // which React renders as nothing. The reference points at the storage root; the image's own path
  // is passed separately.
  return (
    path && (
      <div className={styles.card}>
        <StorageImage storageRef={ref(activeTenantStorage)} imagePath={path} clickable contain />
      </div>
    )
  );
}
