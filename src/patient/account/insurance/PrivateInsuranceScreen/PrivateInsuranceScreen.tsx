import { useQuery } from "@apollo/client/react";
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { MissingRecordPage } from "@/kit/notFound/MissingRecordPage";
import { currentFile } from "../../currentFile";
import { DeleteInsuranceDialog } from "../DeleteInsuranceDialog";
import { InsuranceForm } from "../InsuranceForm";
import { useInsuranceForm } from "../useInsuranceForm";
import { useInsuranceSaved } from "../useInsuranceSaved";
import {
  DeletePrivateInsuranceDocument,
  GetPrivateInsuranceDocument,
  type GetPrivateInsuranceQuery,
} from "./PrivateInsuranceScreen.generated";

/** A private policy: its name, its card and the people whom it covers. */
export function PrivateInsuranceScreen() {
  const { t } = useTranslation("insurance");
  // Takes the leading digits in base 10, so "12" gives the number 12, and text that doesn't start
  // with a number gives NaN.
  const id = Number.parseInt(useParams().id ?? "", 10);
  const { data, error } = useQuery(GetPrivateInsuranceDocument, { variables: { id }, ...currentFile });
  usePageTitle(t("titles.privateInsurance"));

  if (!data && error) throw error;
  if (data?.private_insurance_by_pk) return <PrivateInsurancePage insurance={data.private_insurance_by_pk} />;
  // Serves two cases: the answer is still awaited, or it has come and holds no such policy. data
  // is undefined only in the first, which is what loading passes on.
  return (
    <MissingRecordPage
      to="insurances"
      label={t("titles.insurance")}
      id="private-insurance-by-id"
      title={t("titles.privateInsurance")}
      loading={!data}
    />
  );
}

interface PrivateInsurancePageProps {
  insurance: NonNullable<GetPrivateInsuranceQuery["private_insurance_by_pk"]>;
}

function PrivateInsurancePage({ insurance }: PrivateInsurancePageProps) {
  const { t } = useTranslation("insurance");
  const formId = useId();
  const goBack = useGoBack("insurances");
  const [isAsked, setIsAsked] = useState(false);
  // Reads the policy anew for the dialog's isGone, which compares the result strictly with null:
  // an undefined result doesn't count as gone.
  const readPolicy = useReadNow(GetPrivateInsuranceDocument, (data) => data.private_insurance_by_pk);
  // What is left in processing goes to the form as props. It includes people, which the dialog
  // needs too.
  const { form, onSubmit, ...processing } = useInsuranceForm({
    existing: insurance,
    onSuccess: useInsuranceSaved(goBack),
  });
  const { isSubmitting } = form.formState;

  return (
    <ChildPageLayout
      id="private-insurance-by-id"
      title={t("titles.privateInsurance")}
      backRoute="insurances"
      footer={
        <FormFooterButtons
          next={{ form: formId, loading: isSubmitting, children: t("cardForm.submit") }}
          previous={{ onClick: goBack, disabled: isSubmitting, children: t("cardForm.cancel") }}
          cancel={{
            critical: true,
            disabled: isSubmitting,
            // Only opens the dialog; the mutation is handed to the dialog and isn't run from this
            // button.
            onClick: () => setIsAsked(true),
            children: t("cardForm.delete"),
          }}
        />
      }
    >
      <AskBeforeLeaving isSaving={isSubmitting}>
        <InsuranceForm id={formId} form={form} onSubmit={form.handleSubmit(onSubmit)} {...processing} isEditing />
      </AskBeforeLeaving>
      <DeleteInsuranceDialog
        open={isAsked}
        dismiss={() => setIsAsked(false)}
        insuranceId={insurance.id}
        peopleCovered={insurance.patient_private_insurances.map(({ patient_uid }) => patient_uid)}
        people={processing.people}
        mutation={DeletePrivateInsuranceDocument}
        isGone={async () => (await readPolicy({ id: insurance.id })) === null}
      />
    </ChildPageLayout>
  );
}
