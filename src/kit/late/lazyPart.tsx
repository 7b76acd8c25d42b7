import { type ComponentType, type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { LateCode } from "./LateCode";
import type { LateComponent } from "./lazyWithForceRefresh";
import { useLateCode } from "./useLateCode";

/**
 * What somebody opens within a page, like the calendar of a filter. It says that it is on its way, that it doesn't come,
 * or that it has failed, inside the given frame: the page around it stays.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Frame: ComponentType<Props & { children: ReactNode }> = ({ children }) => children,
): LateComponent<Props> {
  const code = new LateCode(load);

  function LatePart(props: Props) {
    const { t } = useTranslation("common");
    const { value: Part, error, retry } = useLateCode(code);
    const [attempt, setAttempt] = useState(1);
    if (!Part) {
      return (
        <Frame {...props}>
          {error ? <RetryNotice onRetry={retry}>{t("notOpened")}</RetryNotice> : <Loader padding={20} />}
        </Frame>
      );
    }
    const failure = (
      <Frame {...props}>
        <RetryNotice onRetry={() => setAttempt(attempt + 1)} />
      </Frame>
    );
    return (
      <ErrorBoundary attempt={attempt} fallback={failure}>
        <Part {...props} />
      </ErrorBoundary>
    );
  }
  return Object.assign(LatePart, { code });
}
