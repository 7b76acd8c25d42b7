import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { LateCode } from "@/kit/late/LateCode";
import type { LateComponent } from "@/kit/late/lazyWithForceRefresh";
import { useLateCode } from "@/kit/late/useLateCode";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";

/**
 * A modal whose code comes later than the page that opens it: ahead of the first press, through `useModal`. It can be
 * closed while it is on its way, and says so when it doesn't come. For staff's windows there is `lazyDialog`.
 */
export function lazyModal<Props extends object>(load: () => Promise<ComponentType<Props>>): LateComponent<Props> {
  const code = new LateCode(load);

  function LateModal(props: Props & { onClose?: () => void }) {
    const { t } = useTranslation("common");
    const {
      value: Modal,
      error,
      retry,
    } = useLateCode(code);
    if (Modal) return <Modal {...props} />;

    return (
      <ProcessModalLayout onClose={props.onClose} loading={!error}>
        <RetryNotice onRetry={retry}>{t("notOpened")}</RetryNotice>
      </ProcessModalLayout>
    );
  }
  return Object.assign(LateModal, { code });
}
