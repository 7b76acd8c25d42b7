import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";

interface ProfileFormPageProps {
  id: string;
  /** Whose file it is. */
  uid: string;
  title: string;
  /** The form that the main button submits. */
  formId: string;
  /** Left out as long as there is nothing to save. */
  isSaving?: boolean;
  loading?: boolean;
  children?: ReactNode;
}

/** One form of somebody's file, below their profile. */
export function ProfileFormPage({ id, uid, title, formId, isSaving, loading, children }: ProfileFormPageProps) {
  const { t } = useTranslation("common");
  const backRoute = { to: "profile", params: { uid } } as const;
  const goBack = useGoBack(backRoute);
  usePageTitle(title);

  return (
    <ChildPageLayout
      id={`${id}-${uid}`}
      title={title}
      backRoute={backRoute}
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
