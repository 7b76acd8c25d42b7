import type { ComponentType, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { LateCode } from "./LateCode";
import type { LateComponent } from "./lazyWithForceRefresh";
import { useLateCode } from "./useLateCode";

/**
 * What somebody opens within a page, like the calendar of a filter. It says that it is on its way, or that it doesn't
 * come, inside the given frame.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Frame: ComponentType<Props & { children: ReactNode }> = ({ children }) => children,
): LateComponent<Props> {
  const code = new LateCode(load);

  function LatePart(props: Props) {
    const { t } = useTranslation("common");
    const { value: Part, error, retry } = useLateCode(code);
    if (Part) return <Part {...props} />;

    return (
      <Frame {...props}>
        {error ? <RetryNotice onRetry={retry}>{t("notOpened")}</RetryNotice> : <Loader padding={20} />}
      </Frame>
    );
  }
  return Object.assign(LatePart, { code });
}
