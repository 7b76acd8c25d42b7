/*
 * Shows one insurance of a client, public or private, with its status as a coloured tag and the
 * photos of its card. It is for reading only: the type is translated, while the status appears as
 * the word that is stored.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { Card, CardSection } from "@/kit/layout/Card";
import { ImagePair } from "@/kit/media/ImagePair";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type { config_insurance_status_enum } from "@/schema/generated/enumerations";

interface InsuranceCardProps {
  type: "public" | "private";
  status: config_insurance_status_enum;
  /** Photos of the card. The public one is told by its front. */
  upload: { front_image_url: string | null; back_image_url?: string | null } | null;
}

/**
 * Covers the whole enumeration, so a status that is added to the schema doesn't compile until it
 * gets a colour here. CANCELLED and ARCHIVED look as neutral as PROCESSING.
 */
const statusTags: Record<config_insurance_status_enum, TagType> = {
  PENDING: "warning",
  PROCESSING: "default",
  ACCEPTED: "success",
  REFUSED: "danger",
  CANCELLED: "default",
  ARCHIVED: "default",
};

/**
 * Without an upload both pictures are undefined, and their row is drawn all the same.
 */
export function InsuranceCard({ type, status, upload }: InsuranceCardProps) {
  const { t } = useTranslation("adminClients");
  return (
    <Card>
      <CardSection>
        <DetailTable>
          <DetailRow title="Type">{t(`insurance.${type}`)}</DetailRow>
          <DetailRow title="Status">
            <Tag type={statusTags[status]}>{status}</Tag>
          </DetailRow>
          <DetailRow title="Pictures">
            <ImagePair leftImage={upload?.front_image_url} rightImage={upload?.back_image_url} />
          </DetailRow>
        </DetailTable>
      </CardSection>
    </Card>
  );
}
