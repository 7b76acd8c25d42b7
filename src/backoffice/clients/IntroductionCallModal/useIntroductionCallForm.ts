/*
 * Holds the introduction call's form together with the values last saved. submit builds the
 * mutation's variables from the typed and the saved values, sends them, and makes the result both
 * the new saved state and the form's new defaults. Validation reads the same saved values, so they
 * must move on after each save.
 */
import { useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getLanguage } from "@/core/translation/getLanguage";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import type { ClientRecord } from "../ClientRecord";
import { adoptSavedCall } from "./adoptSavedCall";
import { validateIntroductionCall } from "./askedQuestions";
import { buildIntroductionCall } from "./buildIntroductionCall";
import { type IntroductionCallFormValues, readIntroductionCall } from "./IntroductionCallFormValues";
import { UpdatePatientIntroductionCallDocument } from "./IntroductionCallModal.generated";

interface SubmitOptions {
  isComplete?: boolean;
  onSaved?: () => void;
}

/** The form of the call, which can be saved again and again while somebody goes on typing. */
export function useIntroductionCallForm(client: ClientRecord) {
  const { t } = useTranslation("adminClients");
  const staffUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const [updateCall] = useMutation(UpdatePatientIntroductionCallDocument);
  // The initial function runs once, so a later client prop doesn't replace these values; only
  // submit does.
  const [saved, setSaved] = useState(() => readIntroductionCall(client));
  const form = useForm<IntroductionCallFormValues>({
    defaultValues: saved,
    resolver: resolveCodes((values) => validateIntroductionCall(values, saved, client)),
  });

  const submit = (values: IntroductionCallFormValues, { isComplete = false, onSaved }: SubmitOptions = {}) =>
    runAction(
      async () => {
        const variables = buildIntroductionCall({
          client,
          values,
          saved,
          staffUid,
          language: getLanguage(),
          isComplete,
        });
        const { data } = await updateCall({ variables });
        // A mutation can succeed without matching a row. That counts as a failure, and the form
        // keeps what was typed.
        if (!data?.update_patient?.returning.length) return fail("The client wasn't changed");
        const newSaved = adoptSavedCall(values, variables, data);
        // Typing can go on during the request, so the form is read again after it.
        const typedSince = adoptSavedCall(form.getValues(), variables, data);
        setSaved(newSaved);
        // The first reset sets the defaults, and the second puts back the current text while
        // keeping them. Whatever was typed during the save thus still counts as changed; in the
        // reverse order it would be lost.
        form.reset(newSaved);
        form.reset(typedSince, { keepDefaultValues: true });
        onSaved?.();
      },
      { messages: { success: t("introductionCall.modal.saveSuccessful") } },
    );

  return { form, submit, isRunning };
}
