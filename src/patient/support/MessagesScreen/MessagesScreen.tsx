import { useIonViewDidEnter } from "@ionic/react";
import { useTranslation } from "react-i18next";
import { PageLayout } from "@/kit/layout/PageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { openChat } from "../chat/openChat";
import { SupportLinks } from "../SupportLinks";

/** Opens the support chat. Once that is closed, the other ways to reach us are still here. */
export function MessagesScreen() {
  const { t } = useTranslation("common");
  usePageTitle(t("menu.links.messages"));
  useIonViewDidEnter(openChat);

  return (
    <PageLayout id="messages" title={t("menu.links.messages")}>
      <SupportLinks />
    </PageLayout>
  );
}
