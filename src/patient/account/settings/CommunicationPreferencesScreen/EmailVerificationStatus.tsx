/*
 * Renders a compact tag, green or red in meaning, that tells whether the e-mail address has been
 * verified.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";

export function EmailVerificationStatus({ emailVerified }: { emailVerified: boolean }) {
  const { t } = useTranslation("personalInformation");
  return (
    <Tag compact type={emailVerified ? "success" : "danger"}>
      {t(`form.fields.email.${emailVerified ? "verified" : "notVerified"}`)}
    </Tag>
  );
}
