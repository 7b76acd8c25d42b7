import { useMutation } from "@apollo/client/react";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getLanguage } from "@/core/translation/getLanguage";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import type { ClientRecord } from "../ClientRecord";
import { adoptSavedCall, adoptUnansweredSave } from "./adoptSavedCall";
import { validateIntroductionCall } from "./askedQuestions";
import { buildIntroductionCall } from "./buildIntroductionCall";
import { findNewsOnFile } from "./findNewsOnFile";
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
  const [saved, setSaved] = useState(() => readIntroductionCall(client));
  const form = useForm<IntroductionCallFormValues>({
    defaultValues: saved,
    resolver: resolveCodes((values) => validateIntroductionCall(values, saved, client)),
  });

  const followed = useRef(client);
  const followFile = useEffectEvent(() => {
    const values = form.getValues();
    const news = findNewsOnFile({ values, saved, before: followed.current, client });
    followed.current = client;
    if (Object.keys(news).length === 0) return;
    const newSaved = { ...saved, ...news };
    setSaved(newSaved);
    form.reset(newSaved, { keepErrors: true, keepIsSubmitted: true });
    form.reset({ ...values, ...news }, { keepDefaultValues: true, keepErrors: true, keepIsSubmitted: true });
  });
  // Not between a save and its answer: the file shows half of it by then.
  useEffect(() => {
    if (!isRunning) followFile();
  }, [client, isRunning]);

  const submit = (typed: IntroductionCallFormValues, { isComplete = false, onSaved }: SubmitOptions = {}) =>
    runAction(
      async () => {
        const values = adoptUnansweredSave(typed, client);
        const variables = buildIntroductionCall({
          client,
          values,
          saved,
          staffUid,
          language: getLanguage(),
          isComplete,
        });
        const { data } = await updateCall({ variables });
        if (!data?.update_patient?.returning.length) return fail("The client wasn't changed");
        const newSaved = adoptSavedCall(values, variables, data);
        const typedSince = adoptSavedCall(adoptUnansweredSave(form.getValues(), client), variables, data);
        setSaved(newSaved);
        form.reset(newSaved);
        form.reset(typedSince, { keepDefaultValues: true });
        onSaved?.();
      },
      { messages: { success: t("introductionCall.modal.saveSuccessful") } },
    );

  return { form, submit, isRunning };
}
