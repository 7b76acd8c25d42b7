/*
 * Lets patients switch automatic payments on or off. The stored consent comes from a query, and a
 * pressed row is laid over it without touching it. Saving hands the shown answer to `saveConsent`
 * together with `goBack`, so leaving is up to that function, which also knows the patient's record
 * as this page last read it.
 */
import { useQuery } from "@apollo/client/react";
import { type FormEvent, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useGoBack } from "@/kit/layout/useGoBack";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { Paragraph } from "@/kit/typography/Paragraph";
import { FormPage } from "../../FormPage";
import { useAutomaticPaymentsConsent } from "../useAutomaticPaymentsConsent";
import { AutomaticPaymentsConsentDocument } from "./AutomaticPaymentsConsentScreen.generated";

/** Whether orders are charged to the default card by themselves. */
export function AutomaticPaymentsConsentScreen() {
  const { t } = useTranslation("paymentMethods");
  const patientUid = useOwnUid();
  const goBack = useGoBack("payment-methods");
  const { data, error } = useQuery(AutomaticPaymentsConsentDocument, { variables: { patientUid } });
  const { saveConsent, isSaving } = useAutomaticPaymentsConsent(data?.patient_by_pk);
  const formId = useId();
  // Undefined until a row is pressed, so that the stored answer shows through until then.
  const [choice, setChoice] = useState<boolean>();

  // An error takes the screen down only when there is nothing to show; with data at hand the form
  // stays.
  if (!data && error) throw error;
  // `??` lets a pressed "disabled" win: a choice of false over a stored true gives false. Without
  // a choice, a stored null counts as false too.
  const hasConsent = choice ?? data?.patient_by_pk?.has_consented_to_automatic_payments === true;

  const save = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    saveConsent(hasConsent, goBack);
  };

  return (
    <FormPage
      id="automatic-payments"
      title={t("titles.automaticPaymentsConsent")}
      backRoute="payment-methods"
      formId={formId}
      isSaving={isSaving}
      loading={!data}
    >
      <form id={formId} onSubmit={save}>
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
      </form>
    </FormPage>
  );
}
