/*
 * Shows each uploaded prescription as a card with its time, status and two pictures. It draws
 * whatever list it is given, in that order, and has no empty state of its own.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { Card, CardSection } from "@/kit/layout/Card";
import { ImagePair } from "@/kit/media/ImagePair";
import { CardGrid } from "../../clients/CardGrid";
import { UploadStatusTag } from "../../clients/UploadStatusTag";
import type { ClientRecord } from "../ClientRecord";
import styles from "./MedicationTab.module.css";

/**
 * With an empty list the title would stand alone, so the tab leaves this section out when there
 * are no uploads.
 */
export function PrescriptionUploads({ uploads }: { uploads: ClientRecord["prescriptionUploads"] }) {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  return (
    <section>
      <h2 className={styles.uploadsTitle}>{t("medication.prescriptionUploads")}</h2>
      <CardGrid>
        {uploads.map(({ id, created_at, status, front_image_url, back_image_url }) => (
          <Card key={id} title={formatDate(created_at, language, "withTime")}>
            <CardSection>
              <UploadStatusTag status={status} />
              <ImagePair leftImage={front_image_url} rightImage={back_image_url} />
            </CardSection>
          </Card>
        ))}
      </CardGrid>
    </section>
  );
}
