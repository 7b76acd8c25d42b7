import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import styles from "./RetryPage.module.css";

interface RetryPageProps {
  title: string;
  /** What did not work, and what helps. */
  children: ReactNode;
  onRetry: () => void;
  /** For what the person can do without. */
  onSkip?: () => void;
}

/** A step that the page takes by itself has failed: says so, and lets the person try again. */
export function RetryPage({ title, children, onRetry, onSkip }: RetryPageProps) {
  const { t } = useTranslation("common");
  usePageTitle(title);
  return (
    <AuthPageLayout title={title}>
      <div className={styles.content} role="alert">
        <Notice type="danger" icon="x">
          {children}
        </Notice>
        <Button type="button" primary large fluid onClick={onRetry}>
          {t("tryAgain")}
        </Button>
        {onSkip && (
          <Button type="button" text onClick={onSkip}>
            {t("continue")}
          </Button>
        )}
      </div>
    </AuthPageLayout>
  );
}
