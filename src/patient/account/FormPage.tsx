import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { type BackRoute, useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";

interface FormPageProps {
  id: string;
  title: string;
  /** The page above, where a form that is saved or cancelled leads. */
  backRoute: BackRoute;
  /** The form that the main button submits, once it is there. */
  formId?: string;
  isSaving?: boolean;
  /** There is nothing to save yet. */
  loading?: boolean;
  children?: ReactNode;
}

/** A page that is one form. */
export function FormPage({ id, title, backRoute, formId, isSaving, loading, children }: FormPageProps) {
  const { t } = useTranslation("common");
  const goBack = useGoBack(backRoute);
  usePageTitle(title);

  return (
    <ChildPageLayout
      id={id}
      title={title}
      backRoute={backRoute}
      loading={loading}
      footer={
        <FormFooterButtons
          loading={loading}
          next={{ form: formId, loading: isSaving, children: t("save") }}
          cancel={{ onClick: goBack, disabled: isSaving, children: t("cancel") }}
        />
      }
    >
      <AskBeforeLeaving isSaving={isSaving}>{children}</AskBeforeLeaving>
    </ChildPageLayout>
  );
}
