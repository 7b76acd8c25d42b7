import { IonContent } from "@ionic/react";
import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import { RetryNotice } from "@/kit/feedback/RetryNotice";
import { LateCode } from "@/kit/late/LateCode";
import type { LateComponent } from "@/kit/late/lazyWithForceRefresh";
import { useLateCode } from "@/kit/late/useLateCode";
import { PageFrame } from "@/kit/layout/PageFrame";
import { ProcessModalHeader } from "@/kit/layout/ProcessModalHeader";

/**
 * A modal whose code comes later than the page that opens it: ahead of the first press, through `useModal`. It can be
 * closed while it is on its way, and says so when it doesn't come. For staff's windows there is `lazyDialog`.
 */
export function lazyModal<Props extends object>(load: () => Promise<ComponentType<Props>>): LateComponent<Props> {
  const code = new LateCode(load);

  function LateModal(props: Props & { onClose?: () => void }) {
    const { t } = useTranslation("common");
    const { value: Modal, error, retry } = useLateCode(code);
    if (Modal) return <Modal {...props} />;

    // Not in `ProcessModalLayout`, which would come with the page: it comes with the modal.
    return (
      <PageFrame header={<ProcessModalHeader onClose={props.onClose} />}>
        <IonContent className="ion-padding">
          {error ? <RetryNotice onRetry={retry}>{t("notOpened")}</RetryNotice> : <Loader />}
        </IonContent>
      </PageFrame>
    );
  }
  return Object.assign(LateModal, { code });
}
