import { type FormEvent, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Dialog } from "./Dialog";
import { useBackSteps } from "./useBackSteps";

/**
 * The browser's back button closes a modal and leaves the page below it alone. What was typed is not lost without a
 * question.
 */
export function useLeaving(onLeave?: () => void) {
  const { t } = useTranslation("common");
  const [isAsking, setIsAsking] = useState(false);
  const typedFields = useRef(new Set<Element>());

  useBackSteps(1, () => {
    // Fields that went with the step they stood in no longer count. Nobody tells what is typed into a frame.
    const isTyped =
      [...typedFields.current].some(({ isConnected }) => isConnected) || document.activeElement?.tagName === "IFRAME";
    if (isTyped) setIsAsking(true);
    else onLeave?.();
    return Boolean(onLeave) && !isTyped;
  });

  const stay = () => setIsAsking(false);
  return {
    /** For the element around the fields. */
    fieldEvents: { onInput: ({ target }: FormEvent) => typedFields.current.add(target as Element) },
    question: (
      <Dialog
        open={isAsking}
        title={t("leaveForm.title")}
        onClose={stay}
        buttons={[
          <Button key="stay" onClick={stay}>
            {t("leaveForm.stay")}
          </Button>,
          <Button key="leave" critical onClick={onLeave}>
            {t("close")}
          </Button>,
        ]}
      >
        {t("leaveForm.text")}
      </Dialog>
    ),
  };
}
