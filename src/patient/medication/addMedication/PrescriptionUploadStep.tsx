/*
 * Takes one photo of a prescription, uploads it to the tenant's storage and creates a prescription
 * that points to the stored file. The work runs in three nested layers: runAction tracks that it
 * is running and holds the failure message, saveFor wraps it for the patient concerned, and
 * sendOnce wraps the creation alone. The upload has to come first, because its path is both what
 * the prescription stores and what the lookup searches by. The wizard hears of success through
 * onSent and of a departed patient through onLeft.
 */
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { useReadNow } from "@/kit/data/useReadNow";
import { Notice } from "@/kit/feedback/Notice";
import { FileDropField } from "@/kit/fields/FileDropField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredTruthyRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { useSaveFor } from "../../account/personalFile/useSaveFor";
import { FindPrescriptionUploadDocument } from "./PrescriptionUploadStep.generated";

interface PrescriptionUploadStepProps {
  /** Whose prescription it is. */
  patientUid: string;
  /**
   * Left out when there is no patient question to go back to; the footer then gets no back button.
   */
  onPrevious?: () => void;
  onCancel: () => void;
  /**
   * Returns a promise because it is awaited as the last part of sending.
   */
  onSent: () => Promise<void>;
  /** Whose it is has left the family. */
  onLeft: () => void;
}

export function PrescriptionUploadStep({
  patientUid,
  onPrevious,
  onCancel,
  onSent,
  onLeft,
}: PrescriptionUploadStepProps) {
  const { t } = useTranslation("medication");
  const ownUid = useOwnUid();
  const { activeTenantStorage } = useTenantStorage();
  const { createPrescription } = useFunctionsApi();
  // Takes the first upload found for a path, or undefined if there is none.
  const findUpload = useReadNow(FindPrescriptionUploadDocument, (data) => data.upload[0]);
  const sendOnce = useSendOnce();
  const saveFor = useSaveFor();
  const { runAction, isRunning } = useRunningAction();
  const formId = useId();
  // Null means that no photo was chosen yet. The field's required rule stops such a submit before
  // sendPhoto runs.
  const form = useForm<{ prescription: FileFieldValue }>({ defaultValues: { prescription: null } });
  const fieldProps = useFieldProps(form, "medication:addMedication.newPrescription.form.fields");

  const sendPhoto = async ({ prescription }: { prescription: FileFieldValue }) => {
    const send = async () => {
      // A uid is named only for somebody else's photo. If the user is "a" and the patient "b",
      // forUid is "b"; if both are "a", it is undefined.
      const forUid = patientUid === ownUid ? undefined : patientUid;
      // The result is keyed like the object passed in, so the path of the photo is found under
      // prescription.
      const paths = await uploadFiles(activeTenantStorage, "prescriptions", { prescription }, ownUid, forUid);
      // Creation and lookup share the same path, so a prescription that was already created for
      // this file can be recognised by it. The patient's uid goes along with the creation even
      // when it is the user's own.
      await sendOnce(
        () => createPrescription({ upload: { data: { front_image_url: paths.prescription } } }, patientUid),
        () => findUpload({ path: paths.prescription }),
      );
      // Inside send on purpose: the step still counts as running while the wizard refetches, and a
      // rejection there is handled like a failed upload.
      await onSent();
    };
    await runAction(() => saveFor([patientUid], send, onLeft), { messages: { failed: t("error") } });
  };

  // While sending, back and cancel are disabled and the next button shows that it is loading, so
  // the step isn't left halfway through an upload. With noValidate the browser's own checks stay
  // out of the way of the form's rules.
  return (
    <FormProvider {...form}>
      <form id={formId} noValidate onSubmit={form.handleSubmit(sendPhoto)}>
        <PageHeader>
          <PageTitle>{t("addMedication.newPrescription.title")}</PageTitle>
          <Paragraph centered>{t("addMedication.newPrescription.text")}</Paragraph>
        </PageHeader>
        <Section>
          <Notice type="warning" icon="warning" title={t("addMedication.newPrescription.alertTitle")}>
            {t("addMedication.newPrescription.alertText")}
          </Notice>
        </Section>
        <FileDropField
          {...fieldProps("prescription", requiredTruthyRule)}
          label={undefined}
          type="image"
          placeholder={t("addMedication.newPrescription.form.fields.prescription.label")}
          isProcessing={isRunning}
        />
        <ProcessModalFooter>
          <FormFooterButtons
            previous={onPrevious && { onClick: onPrevious, disabled: isRunning, children: t("common:back") }}
            next={{
              form: formId,
              loading: isRunning,
              children: t("addMedication.newPrescription.send"),
            }}
            cancel={{ onClick: onCancel, disabled: isRunning, children: t("common:cancel") }}
          />
        </ProcessModalFooter>
      </form>
    </FormProvider>
  );
}
