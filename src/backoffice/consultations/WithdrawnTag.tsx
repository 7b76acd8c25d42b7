import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import type { consultation_accountFragment } from "./ConsultationsTable.generated";

/** Whether the patient has withdrawn a consultation or follow-up: nobody decides on it any more. */
export function isWithdrawn({ id, account }: { id: string; account: consultation_accountFragment | null }) {
  const withdrawn = account && [...account.withdrawn_consultations, ...account.withdrawn_follow_ups];
  return Boolean(withdrawn?.some((request) => request.id === id));
}

export function WithdrawnTag() {
  const { t } = useTranslation("consultations");
  return <Tag type="danger">{t("list.labels.cancelled")}</Tag>;
}
