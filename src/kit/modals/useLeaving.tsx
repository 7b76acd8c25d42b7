import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Dialog } from "./Dialog";
import type { Guard } from "./frameGuard";
import { useTypedFields } from "./useTypedFields";
import { useUnsavedForm } from "./useUnsavedForm";

export interface LeavingOptions {
  /** For a form that knows by itself whether something isn't saved; otherwise what was typed tells. */
  isUnsaved?: boolean;
  /** A form in several steps is saved with the last one: those out of sight count as well. */
  hasSteps?: boolean;
}

/** What somebody has typed isn't lost without a question. Most forms take it by `AskBeforeLeaving`. */
export function useLeaving({ isUnsaved, hasSteps = false }: LeavingOptions) {
  const { t } = useTranslation("common");
  const { fieldEvents, isAnyFilled } = useTypedFields(hasSteps);
  const [question, setQuestion] = useState<{ of: "form" | "page"; goOn: () => void }>();

  const wouldLose = () => isUnsaved ?? isAnyFilled();
  useUnsavedForm({ isUnsaved: wouldLose, ask: (goOn) => setQuestion({ of: "page", goOn }) });

  const guard: Guard = (goOn) => {
    const isAsking = wouldLose();
    if (isAsking) setQuestion({ of: "form", goOn });
    return isAsking;
  };
  const stay = () => setQuestion(undefined);
  const goOn = () => {
    stay();
    question?.goOn();
  };

  return {
    /** For the element around the fields. */
    fieldEvents,
    /** For the frame around the form. */
    guard,
    question: question && (
      <Dialog
        open
        title={t(`leaving.${question.of}.title`)}
        onClose={stay}
        buttons={[
          <Button key="stay" onClick={stay}>
            {t("leaving.stay")}
          </Button>,
          <Button key="leave" critical onClick={goOn}>
            {t(`leaving.${question.of}.leave`)}
          </Button>,
        ]}
      >
        {t("leaving.text")}
      </Dialog>
    ),
  };
}
