/*
 * Asks whether somebody in the family has a public card, then stores or removes it to match the
 * answer. The screen reads the file of the uid from the route's hook and passes it through
 * getFamilyFile; only a file found there mounts the page. On submit, "yes" uploads the photo and
 * stores the card, and "no" deletes the cards that the page knows of, both inside saveInFile. The
 * insurances are refetched after either, whatever the outcome.
 */
import { useApolloClient, useQuery } from "@apollo/client/react";
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { useReadNow } from "@/kit/data/useReadNow";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FileDropField } from "@/kit/fields/FileDropField";
import { FormFields } from "@/kit/fields/FormFields";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { currentFile } from "../../currentFile";
import { getFamilyFile } from "../../personalFile/getFamilyFile";
import { ProfileFormPage } from "../../personalFile/ProfileFormPage";
import { useFileUid } from "../../personalFile/useFileUid";
import { useSaveInFile } from "../../personalFile/useSaveInFile";
import { type YesNo, YesNoField } from "../../YesNoField";
import { isInForce } from "../isInForce";
import { NewPhotoNotice } from "../NewPhotoNotice";
import { useRefetchInsurances } from "../useRefetchInsurances";
import { useStorePublicCard } from "../useStorePublicCard";
import {
  DeletePublicInsurancesDocument,
  PublicInsuranceDocument,
  type PublicInsuranceQuery,
} from "./PublicInsuranceProfileScreen.generated";

interface PublicCardFormValues {
  hasPublicInsurance: YesNo | null;
  front: FileFieldValue;
}

/** The public card as a part of somebody's profile. */
export function PublicInsuranceProfileScreen() {
  const { t } = useTranslation("account");
  const uid = useFileUid();
  const ownUid = useOwnUid();
  const { data, error } = useQuery(PublicInsuranceDocument, { variables: { patientUid: uid }, ...currentFile });
  const patient = getFamilyFile(data?.patient_by_pk, ownUid);

  if (!data && error) throw error;
  if (patient) return <PublicCardPage patient={patient} />;
  // Reached when an answer has come but getFamilyFile found no file in it. Without the test of
  // data, the redirect would happen while the query is still running.
  if (data) return <RouteRedirect to="account" />;
  return <ProfileFormPage id="public-insurance" uid={uid} title={t("profile.publicInsurance.title")} loading />;
}

interface PublicCardPageProps {
  patient: NonNullable<PublicInsuranceQuery["patient_by_pk"]>;
}

function PublicCardPage({ patient }: PublicCardPageProps) {
  const { uid, has_public_insurance, public_insurances: cards } = patient;
  // The first card gives the photo, the status and the record handed on when a new one is stored.
  // Removal takes in all the cards, not just this one.
  const [card] = cards;
  const { t } = useTranslation("publicInsurance");
  const formId = useId();
  const ownUid = useOwnUid();
  const client = useApolloClient();
  const { activeTenantStorage } = useTenantStorage();
  const storePublicCard = useStorePublicCard();
  const refetchInsurances = useRefetchInsurances();
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  const readFile = useReadNow(PublicInsuranceDocument, (data) => getFamilyFile(data.patient_by_pk, ownUid));
  const photo = card?.upload?.front_image_url;
  // A card on file starts the answer at "yes". Without a card, a stored false gives "no", while
  // true or null leaves the question open, so that requiredRule asks for an answer.
  const form = useForm<PublicCardFormValues>({
    defaultValues: {
      hasPublicInsurance: card ? "yes" : has_public_insurance === false ? "no" : null,
      front: photo ? { url: photo } : null,
    },
  });
  const fieldProps = useFieldProps(form, "publicInsurance:form.fields");
  const { isDirty } = form.formState;
  const hasCard = form.watch("hasPublicInsurance") === "yes";

  // Sends only the photo and the person, without the number and expiry date that useInsuranceForm
  // adds. The card on file goes along as the second argument.
  const storeCard = async (front: FileFieldValue) => {
    const paths = await uploadFiles(activeTenantStorage, "insurance", { front });
    return storePublicCard({ patientUid: uid, frontImageUrl: paths.front }, card);
  };
  const removeCards = async () => {
    // These are the ids known to this render; a card that was added elsewhere since then isn't
    // among them.
    const variables = { patientUid: uid, insuranceIds: cards.map(({ id }) => id) };
    const { data } = await client.mutate({ mutation: DeletePublicInsurancesDocument, variables });
    // An empty result isn't a failure yet. The file is read again, and if it is there without any
    // card, the goal is reached and counts as saved. If cards remain or no file comes back,
    // ChangedMeanwhile carries what was found.
    if (data?.update_patient?.returning.length) return true;
    // A grown-up who keeps their file closed has no answer that others could change, only cards.
    const now = await readFile({ patientUid: uid });
    if (!now || now.public_insurances.length > 0) throw new ChangedMeanwhile(now);
    return true;
  };

  const submit = form.handleSubmit(({ hasPublicInsurance, front }) => {
    // With nothing changed there is nothing to upload or delete, so the page is just left.
    if (!isDirty) return goBack();
    return saveInFile(async () => {
      try {
        // The await matters: without it, finally would run as soon as the promise was returned,
        // and the refetch could still bring the cards from before the save.
        return await (hasPublicInsurance === "yes" ? storeCard(front) : removeCards());
      } finally {
        // Also after a failure: the page of somebody who has left the family is left by itself.
        void refetchInsurances();
      }
    });
  });

  // The notice needs a refused first card and no other card in force: with a second card still
  // pending it stays away. It also goes when the answer is switched to "no", as hasCard follows
  // the form and not the file.
  return (
    <ProfileFormPage
      id="public-insurance"
      uid={uid}
      title={t("account:profile.publicInsurance.title")}
      formId={formId}
      isSaving={isSaving}
    >
      <FormProvider {...form}>
        <form id={formId} noValidate onSubmit={submit}>
          <FormFields>
            <ControlledField {...fieldProps("hasPublicInsurance", requiredRule)}>
              {(control) => <YesNoField {...control} />}
            </ControlledField>
            {hasCard && card?.status === "REFUSED" && !cards.some(isInForce) && <NewPhotoNotice />}
            {hasCard && (
              <FileDropField
                {...fieldProps("front", requiredTruthyRule)}
                label={t("insuranceForm.insurancePhoto")}
                type="image"
                placeholder={t("form.front")}
                isProcessing={isSaving}
              />
            )}
          </FormFields>
        </form>
      </FormProvider>
    </ProfileFormPage>
  );
}
