/*
 * Takes a picture of the chosen document, uploads it and records it where that kind of document
 * belongs. A "ramq" card is stored as a public insurance card, while the other two become an
 * identity verification. Only after this succeeds are the dependent queries refetched and
 * onComplete awaited. The form's submitting flag covers this whole chain and locks the buttons
 * during it.
 */
import { useMutation } from "@apollo/client/react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { useRefetch } from "@/kit/data/useRefetch";
import { FileDropField } from "@/kit/fields/FileDropField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredTruthyRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { config_identity_verification_method_enum } from "@/schema/generated/enumerations";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { useStorePublicCard } from "../insurance/useStorePublicCard";
import type { IdentityVerificationMethod } from "./IdentityMethodSelectionStep";
import { VerifyIdentityDocument } from "./IdentityVerification.generated";

interface IdentityUploadStepProps {
  selectedMethod: IdentityVerificationMethod;
  onPrevious: () => void;
  onCancel: () => void;
  /**
   * Returns a promise because the submit waits for it, so the buttons stay busy until the caller
   * is done.
   */
  onComplete: () => Promise<unknown>;
}

const { DriversLicense, Passport } = config_identity_verification_method_enum;

export function IdentityUploadStep({ selectedMethod, onPrevious, onCancel, onComplete }: IdentityUploadStepProps) {
  const { t } = useTranslation("identityVerification");
  const patientUid = useOwnUid();
  const { activeTenantStorage } = useTenantStorage();
  const runAction = useAsyncAction();
  const refetch = useRefetch<PatientQuery>();
  const storePublicCard = useStorePublicCard();
  const [verifyIdentity] = useMutation(VerifyIdentityDocument);
  // A single file, null until one is picked; the required rule keeps a submit without a picture
  // from reaching the upload.
  const form = useForm<{ file: FileFieldValue }>({ defaultValues: { file: null } });
  const fieldProps = useFieldProps(form, "identityVerification:upload.form.fields");
  // True from the click until the submit handler's promise settles, including the refetch and
  // onComplete.
  const { isSubmitting } = form.formState;

  const send = async (file: FileFieldValue) => {
    // The card differs twice: in the kind it is uploaded under and in the record made from it.
    const isCard = selectedMethod === "ramq";
    const kind = isCard ? "insurance" : "identity-verification";
    // The upload comes first because both records refer to the stored file. The result is read
    // under the same key, photo, that the file was passed under.
    const { photo } = await uploadFiles(activeTenantStorage, kind, { photo: file });
    // The card ends here, so no identity verification is written for it.
    if (isCard) return storePublicCard({ patientUid, frontImageUrl: photo });
    // With "ramq" gone, two methods remain: "passport" gives Passport and "driversLicense" gives
    // DriversLicense.
    const method = selectedMethod === "passport" ? Passport : DriversLicense;
    const variables = { patientUid, method, filepath: photo };
    // The latest proof takes the place of the one before.
    const { data } = await verifyIdentity({ variables, context: { isHarmlessTwice: true } });
    // A reply without a row counts as a failure, even though the request itself went through. The
    // row is returned because the submit tests the result for truth.
    return data?.insert_identity_verification_one ?? fail("The proof wasn't stored");
  };

  // Started by the button's click, not by the form's own submit event, which is cancelled below.
  // Pressing Enter therefore sends nothing by that route.
  const submit = form.handleSubmit(async ({ file }) => {
    // A falsy result ends the submit here: the step stays open with its picture, and neither the
    // refetch nor onComplete runs.
    if (!(await runAction(() => send(file), { messages: { failed: t("upload.error") } }))) return;
    // The order is confirmed as it is by then.
    await refetch("ProfileCompletion", "SingleOrder");
    // Last, so that the caller carries on with data that was already refetched.
    await onComplete();
  });

  return (
    <FormProvider {...form}>
      <form noValidate onSubmit={(event) => event.preventDefault()}>
        <PageHeader>
          <PageTitle>{t(`upload.titles.${selectedMethod}`)}</PageTitle>
          <Paragraph centered>{t("upload.blurb")}</Paragraph>
        </PageHeader>
        <FileDropField
          {...fieldProps("file", requiredTruthyRule)}
          label={undefined}
          type="image"
          placeholder={t("upload.form.fields.file.label")}
          isProcessing={isSubmitting}
        />
        <ProcessModalFooter>
          <FormFooterButtons
            previous={{ onClick: onPrevious, disabled: isSubmitting, children: t("common:back") }}
            next={{
              type: "button",
              onClick: submit,
              loading: isSubmitting,
              children: t("upload.send"),
            }}
            cancel={{ onClick: onCancel, disabled: isSubmitting, children: t("common:cancel") }}
          />
        </ProcessModalFooter>
      </form>
    </FormProvider>
  );
}
