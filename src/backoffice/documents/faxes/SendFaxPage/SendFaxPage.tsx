import { useTranslation } from "react-i18next";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { SendFaxForm } from "../SendFaxForm";
import styles from "./SendFaxPage.module.css";

/** Sends a document by fax that belongs to nobody in particular. */
export function SendFaxPage() {
  const { t } = useTranslation("adminFaxes");
  usePageTitle(t("title"));

  return (
    <AdminPageLayout title={t("sendFax.title")}>
      <div className={styles.column}>
        <SendFaxForm />
      </div>
    </AdminPageLayout>
  );
}
