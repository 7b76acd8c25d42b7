import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";

interface ProgramBadgeProps {
  program: string;
  /** What the back end calls it. */
  name?: string;
}

/** The program of a patient or lead. One without any name shows its code. */
export function ProgramBadge({ program, name = program }: ProgramBadgeProps) {
  const { t } = useTranslation("adminCommon");
  return <Tag type="default">{t(`programEnum.${program}`, name)}</Tag>;
}
