import { useTranslation } from "react-i18next";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageLayout } from "@/kit/layout/PageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import type { TextKey } from "@/translations/textTypes";

interface PlaceholderScreenProps {
  id: string;
  title: TextKey;
  /** Where the way back leads; pages of the tab bar have none. */
  backRoute?: RouteName;
}

/** The frame of a screen whose content is still to come. */
export function PlaceholderScreen({ id, title, backRoute }: PlaceholderScreenProps) {
  const { t } = useTranslation("common");
  usePageTitle(t(title));

  return backRoute ? (
    <ChildPageLayout id={id} title={t(title)} backRoute={backRoute} />
  ) : (
    <PageLayout id={id} title={t(title)} />
  );
}
