/*
 * Shows one uploaded prescription, found by the id in the route, with its date, owner, photo and a
 * notice while the paper original is wanted. While the upload is pending, the footer offers to
 * withdraw it. Withdrawing runs a mutation and, if its outcome is in doubt, reads the upload
 * again, which also refreshes the page.
 */
import { useApolloClient, useQuery } from "@apollo/client/react";
import { ref } from "firebase/storage";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { Notice } from "@/kit/feedback/Notice";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { StorageImage } from "@/kit/media/StorageImage";
import { MissingRecord } from "@/kit/notFound/MissingRecord";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { PageTitle } from "@/kit/typography/PageTitle";
import { config_upload_status_enum } from "@/schema/generated/enumerations";
import { isOriginalWanted } from "../isOriginalWanted";
import { RequestOwnerLine } from "../RequestOwnerLine";
import { WithdrawButton } from "../WithdrawButton";
import {
  CancelPrescriptionUploadsDocument,
  GetSinglePrescriptionDocument,
  type GetSinglePrescriptionQuery,
} from "./SinglePrescriptionScreen.generated";
import styles from "./SinglePrescriptionScreen.module.css";

/** A prescription that was sent by photo. It can be taken back until the pharmacy has worked on it. */
export function SinglePrescriptionScreen() {
  const { t } = useTranslation("medication");
  const client = useApolloClient();
  // A route without a number gives NaN, while "12abc" gives 12, because parseInt reads the leading
  // digits.
  const id = Number.parseInt(useParams().id ?? "", 10);
  const { data, error, refetch } = useQuery(GetSinglePrescriptionDocument, { variables: { id } });
  const upload = data?.upload_by_pk;
  usePageTitle(t("singlePrescription.title"));

  // An upload that does not exist is no error: data arrives with null in it, and MissingRecord is
  // shown below.
  if (!data && error) throw error;

  // The first function cancels, and rejects unless a row was changed. The second answers whether
  // the upload is cancelled by now, which covers a mutation that went through although its answer
  // got lost. It uses refetch, so a status that has moved on also takes the button off the page.
  const withdraw = () =>
    sendOrFind(
      async () => {
        const { data: answer } = await client.mutate({
          mutation: CancelPrescriptionUploadsDocument,
          variables: { ids: [id] },
        });
        // A mutation that matches no row still succeeds as far as GraphQL is concerned, with an
        // empty returning list. Without this check the patient would be led back as if the
        // prescription were withdrawn.
        if (!answer?.update_upload?.returning.length) fail("The prescription has been handled already");
      },
      async () => (await refetch()).data?.upload_by_pk?.status === config_upload_status_enum.ClientCancelled,
    );

  // Loading depends on data and not on upload; otherwise a missing prescription would look as if
  // it were still loading.
  return (
    <ChildPageLayout
      id="single-prescription"
      title={t("singlePrescription.title")}
      backRoute="medication"
      loading={!data}
      footer={
        upload?.status === config_upload_status_enum.Pending && (
          <WithdrawButton
            label={t("singlePrescription.removePrescription")}
            question="singlePrescription.remove"
            patientUid={upload.patient?.uid}
            withdraw={withdraw}
          />
        )
      }
    >
      {upload ? (
        <PrescriptionUploadDetails prescriptionId={id} prescriptionUpload={upload} />
      ) : (
        <MissingRecord to="medication" label={t("title")} />
      )}
    </ChildPageLayout>
  );
}

/**
 * The query type allows null for the upload. It is excluded here because the screen tests for it
 * before rendering the details.
 */
interface PrescriptionUploadDetailsProps {
  prescriptionId: number;
  prescriptionUpload: NonNullable<GetSinglePrescriptionQuery["upload_by_pk"]>;
}

function PrescriptionUploadDetails({ prescriptionId, prescriptionUpload }: PrescriptionUploadDetailsProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const { activeTenantStorage } = useTenantStorage();
  const { created_at, front_image_url, patient } = prescriptionUpload;

  // The ref is made without a path, so it points to the root of the tenant's storage, and the path
  // saved with the upload is handed over beside it.
  return (
    <>
      <PageHeader>
        <PageTitle>{formatDate(created_at, language, "full")}</PageTitle>
        <RequestOwnerLine id={prescriptionId} patient={patient} />
      </PageHeader>
      <Section>
        {isOriginalWanted(prescriptionUpload) && (
          <Notice type="warning" icon="warning" title={t("singlePrescription.alertTitle")}>
            {t("singlePrescription.alertText")}
          </Notice>
        )}
        <div className={styles.photo}>
          <StorageImage storageRef={ref(activeTenantStorage)} imagePath={front_image_url ?? ""} clickable contain />
        </div>
      </Section>
    </>
  );
}
