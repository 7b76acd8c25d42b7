import { IonContent } from "@ionic/react";
import { type ReactNode, useState } from "react";
import { Loader } from "@/kit/feedback/Loader";
import { PageContentColumn } from "./PageContentColumn";
import { PageFrame } from "./PageFrame";
import { defaultPortalElementId, FooterSlotContext } from "./ProcessModalFooter";
import { ProcessModalHeader } from "./ProcessModalHeader";
import contentStyles from "./pageContent.module.css";
import { PageFooterSlot } from "./pageFooter";
import { useScrollShadows } from "./useScrollShadows";

interface ProcessModalLayoutProps {
  id?: string;
  title?: string;
  onClose?: () => void;
  /** Takes the close button away. */
  unclosable?: boolean;
  /** From 0 to 100; 0 shows no bar. */
  progressPercent?: number;
  loading?: boolean;
  footer?: ReactNode;
  /** The id of the footer slot. A modal that can open above another one needs an id of its own. */
  portalElementId?: string;
  children?: ReactNode;
}

/** The page of a modal that carries a process, such as adding a medication. */
export function ProcessModalLayout({
  id,
  title,
  onClose,
  unclosable,
  progressPercent,
  loading,
  footer,
  portalElementId = defaultPortalElementId,
  children,
}: ProcessModalLayoutProps) {
  const { scrollElementRef, handleScroll, ...shadows } = useScrollShadows(true, 1, true);
  const [footerSlot, setFooterSlot] = useState<HTMLElement | null>(null);
  const hasHeader = Boolean(onClose || title);

  return (
    <PageFrame
      id={id}
      header={
        hasHeader && (
          <ProcessModalHeader
            title={title}
            onClose={unclosable ? undefined : onClose}
            progressPercent={progressPercent}
          />
        )
      }
      footer={footer ?? <PageFooterSlot ref={setFooterSlot} id={portalElementId} />}
      {...shadows}
    >
      <IonContent ref={scrollElementRef} className={contentStyles.content} scrollEvents onIonScroll={handleScroll}>
        <PageContentColumn fullHeight>
          <FooterSlotContext value={footerSlot}>{loading ? <Loader /> : children}</FooterSlotContext>
        </PageContentColumn>
      </IonContent>
    </PageFrame>
  );
}
