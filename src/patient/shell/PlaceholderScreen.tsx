import { useTranslation } from "react-i18next";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useIsDesktop } from "@/kit/layout/breakpoints";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { EmptyState } from "@/kit/layout/EmptyState";
import { PageLayout } from "@/kit/layout/PageLayout";
import { useDocumentTitle } from "@/kit/layout/useDocumentTitle";
import type { TextKey } from "@/translations/textTypes";
import { SupportLinks } from "./navigation/SupportLinks";

interface PlaceholderScreenProps {
  id: string;
  title: TextKey;
  /** Where the way back leads; pages of the tab bar have none. */
  backRoute?: RouteName;
}

/** The frame of a screen whose content is still to come, with the people who help until then. */
export function PlaceholderScreen({ id, title, backRoute }: PlaceholderScreenProps) {
  const { t } = useTranslation("common");
  const isDesktop = useIsDesktop();
  useDocumentTitle(`${t("title")} | ${t(title)}`);

  const content = (
    <>
      <EmptyState withoutBorder title={t("notOpenYet.title")}>
        {t("notOpenYet.text")}
      </EmptyState>
      {!isDesktop && <SupportLinks />}
    </>
  );
  return backRoute ? (
    <ChildPageLayout id={id} title={t(title)} backRoute={backRoute}>
      {content}
    </ChildPageLayout>
  ) : (
    <PageLayout id={id} title={t(title)}>
      {content}
    </PageLayout>
  );
}
