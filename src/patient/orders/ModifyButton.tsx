import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";

/** Leads to where a part of an order is changed. Read out with the name of that part. */
export function ModifyButton({ part, onClick }: { part: string; onClick?: () => void }) {
  const { t } = useTranslation("orders");
  const label = t("content.modify");
  return (
    <TextButton aria-label={`${t("common:labelWithColon", { label })} ${part}`} onClick={onClick}>
      {label}
    </TextButton>
  );
}
