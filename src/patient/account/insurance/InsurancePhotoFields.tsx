/*
 * Shows the photos of an insurance as stored pictures when read-only, as two required drop fields
 * for a private policy, or as one for a public card. A public photo goes through
 * `usePhotoReading`, which uploads it, puts its path into the form and, if the feature is on,
 * fills in the number and expiry read from it. Drops may overlap, so a ref remembers the latest
 * one and a run checks it after waiting. The processing flag belongs to the parent and makes
 * validation refuse a photo that is still being read.
 */
import { useRef } from "react";
import type { UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { reportError } from "@/core/errorReporting/reportError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { useToast } from "@/kit/actions/useToast";
import { type DroppedFile, isDroppedFile } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { FileDropField } from "@/kit/fields/FileDropField";
import { FieldSpan } from "@/kit/fields/FormFields";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredTruthyRule } from "@/kit/fields/validationRules";
import { ImagePair } from "@/kit/media/ImagePair";
import { storedDateToExpiry } from "./insuranceExpiry";
import type { InsuranceFormValues } from "./insuranceFormValues";
import { findPhotoError, readHealthCard } from "./readHealthCard";

interface InsurancePhotoFieldsProps {
  form: UseFormReturn<InsuranceFormValues>;
  isProcessing: boolean;
  setIsProcessing: (isProcessing: boolean) => void;
  isReadOnly?: boolean;
}

/** The photos of the card. A public one is uploaded and read as soon as it is dropped. */
export function InsurancePhotoFields({ form, isProcessing, setIsProcessing, isReadOnly }: InsurancePhotoFieldsProps) {
  const { t } = useTranslation("insurance");
  const fieldProps = useFieldProps(form, "insurance:cardForm.fields");
  // Called for all types, although just the public field uses it: a hook may not come after the
  // returns below.
  const readPhoto = usePhotoReading(form, setIsProcessing);
  const [type, front, back] = form.watch(["insuranceType", "front", "back"]);

  if (isReadOnly) {
    // A file that was dropped but not uploaded has no path to show yet.
    const pathOf = (file: typeof front) => (isDroppedFile(file) ? undefined : file?.url);
    return <ImagePair leftImage={pathOf(front)} rightImage={pathOf(back)} />;
  }
  if (type === "private") {
    return (["front", "back"] as const).map((side) => (
      <FieldSpan key={side} columns={3}>
        <FileDropField {...fieldProps(side, requiredTruthyRule)} type="image" placeholder={t(`cardForm.${side}`)} />
      </FieldSpan>
    ));
  }
  // A photo still in processing counts as missing, so the form can't be saved with half-read
  // details. The values are fetched at the time of the check, which lets it see an extraction
  // written since the last render.
  const validate = () => {
    if (!form.getValues("front") || isProcessing) return "required";
    return findPhotoError(form.getValues("aiExtraction")) ?? true;
  };
  return (
    <FileDropField
      {...fieldProps("front", { validate })}
      type="image"
      placeholder={t("cardForm.front")}
      isProcessing={isProcessing}
      processingMessage={t("cardForm.analyzing")}
      onUpload={readPhoto}
    />
  );
}

/**
 * In the order in which `readDetails` asks for them.
 */
type Details = [InsuranceFormValues["healthInsuranceNumber"], InsuranceFormValues["expirationDate"]];

/** Returns what happens to the photo of a public card: only the latest one counts. */
function usePhotoReading(form: UseFormReturn<InsuranceFormValues>, setIsProcessing: (isProcessing: boolean) => void) {
  const { t } = useTranslation("common");
  const { activeTenantStorage } = useTenantStorage();
  const { functionsApiClient } = useFunctionsApi();
  const { featureFlags } = useRuntimeConfig();
  const { showError } = useToast();
  // A ref, because runs already under way have to see a newer photo, which state captured at their
  // start wouldn't show them.
  const latest = useRef<DroppedFile>(undefined);

  const readDetails = () => form.getValues(["healthInsuranceNumber", "expirationDate"]);

  // Fills a detail in just where it still equals its value from before the upload. If both were
  // empty and the patient has typed a number meanwhile, the number stays and the expiry is filled
  // in.
  const fillIn = async (path: string, isWanted: () => boolean, [numberBefore, expiryBefore]: Details) => {
    // A storage path holds "/" and ":", which the service expects as they are.
    const fileName = encodeURIComponent(path).replaceAll("%2F", "/").replaceAll("%3A", ":");
    const { data } = await functionsApiClient.get(`/patientHttp/healthCardExtraction?fileName=${fileName}`);
    const extraction = readHealthCard(data);
    // The photo may have been cleared or replaced during the request; its details must not end up
    // beside another one.
    if (!isWanted()) return;
    form.setValue("aiExtraction", extraction);
    // What the patient has typed in the meantime stands.
    const { healthcard_number, expiration_date } = extraction;
    const [number, expiry] = readDetails();
    if (healthcard_number && number === numberBefore) form.setValue("healthInsuranceNumber", healthcard_number);
    if (expiration_date && expiry === expiryBefore)
      form.setValue("expirationDate", storedDateToExpiry(expiration_date));
  };

  return async (photo: DroppedFile) => {
    // Set before the first wait, so that a run still busy with an earlier photo finds itself
    // outdated at once.
    latest.current = photo;
    // Taken before the upload, so that typing during the upload counts as well as typing during
    // the reading.
    const before = readDetails();
    const isLatest = () => latest.current === photo;
    /** Not after it was cleared, or another type of insurance was chosen. */
    const isWanted = () => isLatest() && Boolean(form.getValues("front"));
    form.clearErrors("front");
    // The findings about an earlier photo must not decide whether this one is valid.
    form.setValue("aiExtraction", null);
    setIsProcessing(true);
    try {
      const { front } = await uploadFiles(activeTenantStorage, "insurance", { front: photo });
      if (!isWanted()) return;
      form.setValue("front", { url: front }, { shouldDirty: true });
      // Whoever cannot be helped by the reading types the numbers in.
      if (featureFlags.aiRamq) await fillIn(front, isWanted, before).catch(reportError);
      // Checked again because the reading takes time too. If it failed, the error was reported and
      // the extraction is still null, but the uploaded photo stays.
      if (!isWanted()) return;
      const error = findPhotoError(form.getValues("aiExtraction"));
      if (error) form.setError("front", { type: error, message: error });
      // Whoever tried to save meanwhile was told that the photo is missing.
      else form.clearErrors("front");
    } catch (error) {
      // A failed reading has its own `catch`, so a failed upload is the main way to get here. It
      // is reported even for an outdated photo, whereas the field and the message are left to the
      // latest one.
      reportError(error);
      if (!isLatest()) return;
      form.setValue("front", null, { shouldDirty: true });
      showError(t("insurance:cardForm.messages.photoError"));
    } finally {
      // If photo b is dropped while a is uploading and a ends first, the flag has to stay on for
      // b.
      if (isLatest()) setIsProcessing(false);
    }
  };
}
