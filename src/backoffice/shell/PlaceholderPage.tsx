import { useTranslation } from "react-i18next";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import type { TextKey } from "@/translations/textTypes";

/** The frame of a page whose content is still to come. */
export function PlaceholderPage({ title }: { title: TextKey }) {
  const { t } = useTranslation("common");
  usePageTitle(t(title));

  return <AdminPageLayout title={t(title)} />;
}
