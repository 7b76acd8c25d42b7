import { type ComponentType, type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { hasUnsavedForm, leavePage } from "@/kit/navigation/unsavedForms";
import { GoneFile } from "./importWithFiles";
import { LateCode } from "./LateCode";
import { type LateComponent, startAnewOnce } from "./lazyWithForceRefresh";
import { useLateCode } from "./useLateCode";

/**
 * What somebody opens within a page, like the calendar of a filter. It says that it is on its way, that it doesn't come,
 * or that it has failed, inside the given frame: the page around it stays, unless a newer deployment has replaced the code.
 * Then the application starts anew, and asks before that where something isn't saved.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Frame: ComponentType<Props & { children: ReactNode }> = ({ children }) => children,
): LateComponent<Props> {
  const code = new LateCode(load);

  function LatePart(props: Props) {
    const { value: Part, error, retry } = useLateCode(code, () => fetchOrStartAnew(code));
    const [attempt, setAttempt] = useState(1);
    if (!Part) {
      return <Frame {...props}>{error ? <Failure error={error} onRetry={retry} /> : <Loader padding={20} />}</Frame>;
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

async function fetchOrStartAnew<Part>(code: LateCode<Part>) {
  try {
    return await code.fetch();
  } catch (error) {
    if (error instanceof GoneFile) {
      if (hasUnsavedForm()) leavePage(startAnewOnce);
      else await startAnewOnce();
    }
    throw error;
  }
}

function Failure({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  const { t } = useTranslation("common");
  if (!(error instanceof GoneFile)) return <RetryNotice onRetry={onRetry}>{t("notOpened")}</RetryNotice>;
  return (
    <RetryNotice label={t("reload")} onRetry={() => leavePage(() => window.location.reload())}>
      {t("newVersion")}
    </RetryNotice>
  );
}
