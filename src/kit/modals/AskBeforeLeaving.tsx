import { type ReactNode, use, useLayoutEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { useUnsavedForm } from "@/kit/navigation/useUnsavedForm";
import { Resting } from "@/kit/saving/Resting";
import { TellSavingContext } from "@/kit/saving/useTellSaving";
import styles from "./AskBeforeLeaving.module.css";
import { Dialog } from "./Dialog";
import { FrameGuardContext, type Guard } from "./frameGuard";
import { useTypedFields } from "./useTypedFields";

interface AskBeforeLeavingProps {
  /** For a form that knows by itself whether something isn't saved; otherwise what was typed tells. */
  isUnsaved?: boolean;
  /** A form in several steps is saved with the last one: those out of sight count as well. */
  hasSteps?: boolean;
  /** What was typed is on its way, and only lost if that fails. `FormFooterButtons` in the form tell it by themselves. */
  isSaving?: boolean;
  children?: ReactNode;
}

/**
 * Stands around a form, on a page or in whatever opens over one. Once something is typed there, every way out asks first,
 * but those that the form itself offers. While it is saved its fields rest. With `isUnsaved` it may stand anywhere beside them.
 */
export function AskBeforeLeaving({
  isUnsaved,
  hasSteps = false,
  isSaving: isFormSaving,
  children,
}: AskBeforeLeavingProps) {
  const { t } = useTranslation("common");
  const frame = use(FrameGuardContext);
  const { fieldEvents, isAnyFilled } = useTypedFields(hasSteps);
  const [question, setQuestion] = useState<{ of: "form" | "page"; goOn: () => void }>();
  const [isStepSaving, setIsStepSaving] = useState(false);
  const isSaving = isFormSaving || isStepSaving;

  const wouldLose = () => isUnsaved ?? isAnyFilled();
  useUnsavedForm({ isUnsaved: wouldLose, ask: (goOn) => setQuestion({ of: "page", goOn }) });

  useLayoutEffect(() => {
    if (!frame) return;
    const guard: Guard = (goOn) => {
      const isAsking = wouldLose();
      if (isAsking) setQuestion({ of: "form", goOn });
      return isAsking;
    };
    frame.current = guard;
    return () => {
      frame.current = undefined;
    };
  });

  const stay = () => setQuestion(undefined);
  const leave = () => {
    stay();
    question?.goOn();
  };

  return (
    <div className={styles.form} {...fieldEvents}>
      <Resting isBusy={isSaving}>
        <TellSavingContext value={setIsStepSaving}>{children}</TellSavingContext>
      </Resting>
      {question && (
        <Dialog
          open
          title={t(`leaving.${question.of}.title`)}
          onClose={stay}
          buttons={[
            <Button key="stay" onClick={stay}>
              {t("leaving.stay")}
            </Button>,
            <Button key="leave" critical onClick={leave}>
              {t(`leaving.${question.of}.leave`)}
            </Button>,
          ]}
        >
          {t(isSaving ? "leaving.whileSaving" : "leaving.text")}
        </Dialog>
      )}
    </div>
  );
}
