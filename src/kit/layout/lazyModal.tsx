import { IonContent } from "@ionic/react";
import type { ComponentType, ReactNode } from "react";
import { lazyPart } from "@/kit/late/lazyPart";
import { useBackSteps } from "@/kit/modals/useBackSteps";
import { useLayerKeys } from "@/kit/modals/useLayerKeys";
import { PageFrame } from "@/kit/page/PageFrame";
import { PageContentColumn } from "./PageContentColumn";
import { ProcessModalHeader } from "./ProcessModalHeader";
import contentStyles from "./pageContent.module.css";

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
