import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";

interface RetryNoticeProps {
  onRetry: () => void;
  /** What happened, where more is known than that something did. */
  children?: ReactNode;
  /** Of the button, where something else helps than to try again. */
  label?: string;
}

/** Something that the page does by itself has failed. */
export function RetryNotice({ onRetry, children, label }: RetryNoticeProps) {
  const { t } = useTranslation("common");
  const retry = (
    <Button type="button" basic onClick={onRetry}>
      {label ?? t("tryAgain")}
    </Button>
  );
  return (
    <div role="alert">
      <Notice type="danger" icon="x" actionButton={retry}>
        {children ?? t("unexpectedError")}
      </Notice>
    </div>
  );
}
