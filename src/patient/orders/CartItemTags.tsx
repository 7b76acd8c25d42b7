import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import styles from "./ToBeAddedTag.module.css";

/** Under a medication that is to join an open order, since a phone has no room beside it. */
export function ToBeAddedTag() {
  const { t } = useTranslation("shoppingCart");
  return (
    <div className={styles.line}>
      <Tag type="info">{t("toBeAddedToOrder")}</Tag>
    </div>
  );
}
