import { useTranslation } from "react-i18next";
import { isCeased } from "@/domain/medication/getRenewability";
import { MedicationEndTag } from "@/domain/medication/MedicationEndTag";
import { Tag } from "@/kit/feedback/Tag";
import styles from "./CartItemTags.module.css";

interface CartItemTagsProps {
  item: Parameters<typeof isCeased>[0];
  /** Whether it is to join an open order. */
  isAdded?: boolean;
}

/** What to know of a medication before it is ordered. Under its name, since a phone has no room beside it. */
export function CartItemTags({ item, isAdded }: CartItemTagsProps) {
  const { t } = useTranslation("shoppingCart");
  const isStopped = isCeased(item);
  if (!isAdded && !isStopped) return null;

  return (
    <div className={styles.line}>
      {isStopped && <MedicationEndTag end="ceased" />}
      {isAdded && <Tag type="info">{t("toBeAddedToOrder")}</Tag>}
    </div>
  );
}
