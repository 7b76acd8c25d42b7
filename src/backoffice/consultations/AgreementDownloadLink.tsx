import { useTranslation } from "react-i18next";
import { IconButton } from "@/kit/buttons/IconButton";
import { DownloadIcon } from "@/kit/icons/pictures";
import { type AgreementPatient, getAgreementAddress } from "./getAgreementAddress";
import { IconLink } from "./IconLink";

interface AgreementDownloadLinkProps {
  /** The form to sign. */
  downloadUrl: string;
  patient?: AgreementPatient | null;
  /** Only a patient can have to wait for it: of a lead the pharmacy knows too little. */
  disabled?: boolean;
}

/** The agreement that belongs to a status, filled in for its patient. */
export function AgreementDownloadLink({ downloadUrl, patient, disabled }: AgreementDownloadLinkProps) {
  const { t } = useTranslation("common");
  const picture = { label: t("downloadPdf"), icon: <DownloadIcon width={18} height={18} /> };
  if (disabled && patient) return <IconButton {...picture} compact disabled />;
  return <IconLink {...picture} href={getAgreementAddress(downloadUrl, patient)} />;
}
