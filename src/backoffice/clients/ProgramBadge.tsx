import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";

/** The program of a patient or lead. One without a name of its own shows its code. */
export function ProgramBadge({ program }: { program: string }) {
  const { t } = useTranslation("adminCommon");
  return <Tag type="default">{t(`programEnum.${program}`, program)}</Tag>;
}
