/*
 * Shows one public card, by the id in the route, and lets the patient replace or delete it. The
 * screen mounts the page only once the record is there, as the form takes its starting values from
 * the first render. The page opens read-only; replace empties the fields and unlocks them, and
 * from then on the footer submits the form instead of offering replacement and deletion. A
 * successful save is followed by goBack.
 */
import { useQuery } from "@apollo/client/react";
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { MissingRecordPage } from "@/kit/notFound/MissingRecordPage";
import { currentFile } from "../../currentFile";
import { DeleteInsuranceDialog } from "../DeleteInsuranceDialog";
import { InsuranceForm } from "../InsuranceForm";
import { newInsurance } from "../insuranceFormValues";
import { NewPhotoNotice } from "../NewPhotoNotice";
import { useInsuranceForm } from "../useInsuranceForm";
import { useInsuranceSaved } from "../useInsuranceSaved";
import {
  DeletePublicInsuranceDocument,
  GetPublicInsuranceDocument,
  type GetPublicInsuranceQuery,
} from "./PublicInsuranceScreen.generated";

/** A public card. It is replaced as a whole, since its photo tells all that stands on it. */
export function PublicInsuranceScreen() {
  const { t } = useTranslation("insurance");
  const id = Number.parseInt(useParams().id ?? "", 10);
  const { data, error } = useQuery(GetPublicInsuranceDocument, { variables: { id }, ...currentFile });
  usePageTitle(t("titles.publicInsurance"));

  if (!data && error) throw error;
  if (data?.public_insurance_by_pk) return <PublicInsurancePage insurance={data.public_insurance_by_pk} />;
  // Stands in both while the card is loading and when the answer holds none; a missing data tells
  // the first case from the second.
  return (
    <MissingRecordPage
      to="insurances"
      label={t("titles.insurance")}
      id="public-insurance-by-id"
      title={t("titles.publicInsurance")}
      loading={!data}
    />
  );
}

interface PublicInsurancePageProps {
  insurance: NonNullable<GetPublicInsuranceQuery["public_insurance_by_pk"]>;
}

function PublicInsurancePage({ insurance }: PublicInsurancePageProps) {
  const { t } = useTranslation("insurance");
  const formId = useId();
  const goBack = useGoBack("insurances");
  // Nothing on this page sets it back to true: whoever cancels a replacement leaves through
  // goBack.
  const [isReadOnly, setIsReadOnly] = useState(true);
  const [isAsked, setIsAsked] = useState(false);
  const { form, onSubmit, ...processing } = useInsuranceForm({
    existing: insurance,
    onSuccess: useInsuranceSaved(goBack),
  });
  const { isSubmitting } = form.formState;

  // Blanks the card but keeps its person and its type. The values are set one by one because
  // form.reset would make the blanks the new defaults. This way the stored ones remain the
  // measure: a front that goes from a photo to null counts as dirty, and useInsuranceForm looks at
  // just that to store a card instead of changing details.
  const replace = () => {
    const { insuranceType: _, ...empty } = newInsurance([insurance.patient_uid]);
    for (const [name, value] of Object.entries(empty)) {
      // Object.entries gives its keys as plain strings, hence the cast back to the names of the
      // fields.
      form.setValue(name as keyof typeof empty, value, { shouldDirty: true });
    }
    setIsReadOnly(false);
  };

  // The notice goes by the status of the record, not by the form, so it stays in sight while a
  // refused card is being replaced.
  return (
    <ChildPageLayout
      id="public-insurance-by-id"
      title={t("titles.publicInsurance")}
      backRoute="insurances"
      footer={
        isReadOnly ? (
          <FormFooterButtons
            next={{ type: "button", onClick: replace, children: t("cardForm.replace") }}
            cancel={{ critical: true, onClick: () => setIsAsked(true), children: t("cardForm.delete") }}
          />
        ) : (
          <FormFooterButtons
            next={{ form: formId, loading: isSubmitting, children: t("cardForm.submit") }}
            cancel={{ onClick: goBack, disabled: isSubmitting, children: t("cardForm.cancel") }}
          />
        )
      }
    >
      {insurance.status === "REFUSED" && (
        <Section>
          <NewPhotoNotice />
        </Section>
      )}
      <AskBeforeLeaving isSaving={isSubmitting}>
        <InsuranceForm
          id={formId}
          form={form}
          onSubmit={form.handleSubmit(onSubmit)}
          {...processing}
          isEditing
          isReadOnly={isReadOnly}
        />
      </AskBeforeLeaving>
      <DeleteInsuranceDialog
        open={isAsked}
        dismiss={() => setIsAsked(false)}
        insuranceId={insurance.id}
        peopleCovered={[insurance.patient_uid]}
        people={processing.people}
        mutation={DeletePublicInsuranceDocument}
      />
    </ChildPageLayout>
  );
}
