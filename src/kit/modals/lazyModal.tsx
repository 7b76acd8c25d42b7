import { IonContent } from "@ionic/react";
import type { ComponentType, ReactNode } from "react";
import { lazyPart } from "@/kit/late/lazyPart";
import { PageContentColumn } from "@/kit/layout/PageContentColumn";
import { ProcessModalHeader } from "@/kit/layout/ProcessModalHeader";
import contentStyles from "@/kit/layout/pageContent.module.css";
import { PageFrame } from "@/kit/page/PageFrame";
import { useBackSteps } from "./useBackSteps";
import { useLayerKeys } from "./useLayerKeys";

/**
 * A modal for `useModal` whose code comes later than the page that opens it: ahead of the first press. It can be closed
 * while it is on its way. For staff's windows there is `lazyDialog`.
 */
export function lazyModal<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  return lazyPart<Props>(load, EmptyModal);
}

/** Lighter than `ProcessModalLayout`, which comes with the modal. */
function EmptyModal({ onClose, children }: { onClose?: () => void; children: ReactNode }) {
  useLayerKeys({ onEscape: () => onClose?.(), onTab: () => {} });
  useBackSteps(1, () => {
    onClose?.();
    return Boolean(onClose);
  });
  return (
    <PageFrame header={<ProcessModalHeader onClose={onClose} />}>
      <IonContent className={contentStyles.content}>
        <PageContentColumn>{children}</PageContentColumn>
      </IonContent>
    </PageFrame>
  );
}
