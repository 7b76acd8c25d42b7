import { useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { Paragraph } from "@/kit/typography/Paragraph";
import { useAutomaticPaymentsConsent } from "../useAutomaticPaymentsConsent";
import { AutomaticPaymentsConsentDocument } from "./AutomaticPaymentsConsentScreen.generated";

/** Whether orders are charged to the default card by themselves. */
export function AutomaticPaymentsConsentScreen() {
  const { t } = useTranslation("paymentMethods");
  const patientUid = useOwnUid();
  const goBack = useGoBack("payment-methods");
  const { data, error } = useQuery(AutomaticPaymentsConsentDocument, { variables: { patientUid } });
  const { saveConsent, isSaving } = useAutomaticPaymentsConsent();
  const [choice, setChoice] = useState<boolean>();
  usePageTitle(t("titles.automaticPaymentsConsent"));

  if (!data && error) throw error;
  const hasConsent = choice ?? data?.patient_by_pk?.has_consented_to_automatic_payments === true;

  return (
    <ChildPageLayout
      id="automatic-payments"
      title={t("titles.automaticPaymentsConsent")}
      backRoute="payment-methods"
      loading={!data}
      footer={
        data && (
          <FormFooterButtons
            next={{
              type: "button",
              onClick: () => saveConsent(hasConsent, goBack),
              loading: isSaving,
              children: t("actions.save"),
            }}
            cancel={{ onClick: goBack, children: t("actions.cancel") }}
          />
        )
      }
    >
      <Section>
        <Paragraph>{t("automaticPaymentsAdvantage")}</Paragraph>
        <ListContainer>
          {[false, true].map((value) => (
            <ListItem
              key={String(value)}
              type="radio-button"
              selected={hasConsent === value}
              onClick={() => setChoice(value)}
            >
              <span>{t(value ? "status.enabled" : "status.disabled")}</span>
            </ListItem>
          ))}
        </ListContainer>
      </Section>
    </ChildPageLayout>
  );
}
