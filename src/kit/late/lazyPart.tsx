import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { LateCode } from "./LateCode";
import type { LateComponent } from "./lazyWithForceRefresh";
import { useLateCode } from "./useLateCode";

/** What somebody opens within a page, like the calendar of a filter. It says so when it doesn't come. */
export function lazyPart<Props extends object>(load: () => Promise<ComponentType<Props>>): LateComponent<Props> {
  const code = new LateCode(load);

  function LatePart(props: Props) {
    const { t } = useTranslation("common");
    const { value: Part, error, retry } = useLateCode(code);
    if (Part) return <Part {...props} />;
    return error ? <RetryNotice onRetry={retry}>{t("notOpened")}</RetryNotice> : <Loader padding={20} />;
  }
  return Object.assign(LatePart, { code });
}
