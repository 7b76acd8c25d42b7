/*
 * Renders a danger notice with a general error text and a button that calls onRetry. The alert
 * role has screen readers announce it once it appears.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";

/** Something that the page does by itself has failed. */
export function RetryNotice({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation("common");
  const retry = (
    <Button type="button" basic onClick={onRetry}>
      {t("tryAgain")}
    </Button>
  );
  return (
    <div role="alert">
      <Notice type="danger" icon="x" actionButton={retry}>
        {t("unexpectedError")}
      </Notice>
    </div>
  );
}
