import { IonContent } from "@ionic/react";
import type { ReactNode } from "react";
import { Loader } from "@/kit/feedback/Loader";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { FrameGuardContext, useGuardedClosing } from "@/kit/modals/frameGuard";
import { useBackSteps } from "@/kit/modals/useBackSteps";
import { useLayerKeys } from "@/kit/modals/useLayerKeys";
import { useOwnPresses } from "@/kit/modals/useOwnPresses";
import { PageFrame } from "@/kit/page/PageFrame";
import { PageFooterSlot } from "@/kit/page/pageFooter";
import { PageContentColumn } from "./PageContentColumn";
import { processModalFooterId } from "./ProcessModalFooter";
import { ProcessModalHeader } from "./ProcessModalHeader";
import contentStyles from "./pageContent.module.css";
import { useScrollShadows } from "./useScrollShadows";

interface ProcessModalLayoutProps {
  id?: string;
  title?: string;
  onClose?: () => void;
  /** Takes the close button away. */
  unclosable?: boolean;
  /** What the browser's back button does; without it the same as the close button. */
  onBack?: () => void;
  /** From 0 to 100; 0 shows no bar. */
  progressPercent?: number;
  /** Each step is saved when it is left: only the one in front has something to lose. */
  savesSteps?: boolean;
  /** For what knows by itself whether something isn't saved; otherwise what was typed tells. */
  isUnsaved?: boolean;
  /** What was entered is on its way. */
  isSaving?: boolean;
  loading?: boolean;
  footer?: ReactNode;
  children?: ReactNode;
}

/** The page of a modal that carries a process, such as adding a medication. */
export function ProcessModalLayout({
  id,
  title,
  onClose,
  unclosable,
  onBack,
  progressPercent,
  savesSteps = false,
  isUnsaved,
  isSaving,
  loading,
  footer,
  children,
}: ProcessModalLayoutProps) {
  const { scrollElementRef, handleScroll, ...shadows } = useScrollShadows(true, 1, true);
  const hasHeader = Boolean(onClose || title);
  const close = unclosable ? undefined : onClose;
  const { guard, leave } = useGuardedClosing();
  // Whoever presses it gives up what they have typed, not what they believe to be sent.
  const giveUp = isUnsaved && close ? () => leave(close) : close;
  const ownPresses = useOwnPresses();
  // The framework itself keeps the Tab key inside.
  useLayerKeys({ onEscape: () => leave(close), onTab: () => {} });
  useBackSteps(1, () => leave(onBack ?? close));

  return (
    <PageFrame
      id={id}
      header={hasHeader && <ProcessModalHeader title={title} onClose={giveUp} progressPercent={progressPercent} />}
      footer={footer ?? <PageFooterSlot id={processModalFooterId} />}
      {...shadows}
    >
      <IonContent ref={scrollElementRef} className={contentStyles.content} scrollEvents onIonScroll={handleScroll}>
        <PageContentColumn fullHeight {...ownPresses}>
          <FrameGuardContext value={guard}>
            <AskBeforeLeaving isUnsaved={isUnsaved} hasSteps={!savesSteps} isSaving={isSaving}>
              {loading ? <Loader /> : children}
            </AskBeforeLeaving>
          </FrameGuardContext>
        </PageContentColumn>
      </IonContent>
    </PageFrame>
  );
}
