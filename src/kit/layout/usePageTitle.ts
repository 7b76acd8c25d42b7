import { useTranslation } from "react-i18next";
import { useDocumentTitle } from "./useDocumentTitle";

/** Names the browser's window after the pharmacy and the page. */
export function usePageTitle(title: string) {
  const { t } = useTranslation("common");
  useDocumentTitle(`${t("title")} | ${title}`);
}
