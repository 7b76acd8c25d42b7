/*
 * Frames a settings form with a title, a way back to the account and a footer with save and
 * cancel. The save button lies outside the form, so formId has to equal the id of the form among
 * the children, or the button submits nothing.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";

interface SettingsPageProps {
  id: RouteName;
  title: string;
  /** The form that the main button submits. */
  formId: string;
  /**
   * Marks only the save button as busy.
   */
  isSaving?: boolean;
  /**
   * Applies to the layout and to the whole footer.
   */
  loading?: boolean;
  children?: ReactNode;
}

/** A form below the account. */
export function SettingsPage({ id, title, formId, isSaving, loading, children }: SettingsPageProps) {
  const { t } = useTranslation("common");
  const goBack = useGoBack("account");
  usePageTitle(title);

  return (
    <ChildPageLayout
      id={id}
      title={title}
      backRoute="account"
      loading={loading}
      footer={
        <FormFooterButtons
          loading={loading}
          next={{ form: formId, loading: isSaving, children: t("save") }}
          cancel={{ onClick: goBack, children: t("cancel") }}
        />
      }
    >
      {children}
    </ChildPageLayout>
  );
}
