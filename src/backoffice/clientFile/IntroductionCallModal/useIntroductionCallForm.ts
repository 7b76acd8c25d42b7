/*
 * Keeps the form of an introduction call in step with the client's file and saves it. A save reads
 * the file afresh, merges its news into the typed answers, stops when something is contested,
 * sends the rest and then takes over what came back. `saved` holds the answers from which the form
 * departs, and changes are measured against it; `followed` holds the file that was merged last.
 * Following, settling and saving all move `saved` on, so their order matters. The last save goes
 * the same way, but gives up what is refused or contested instead of asking.
 */
import { useMutation } from "@apollo/client/react";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getLanguage } from "@/core/translation/getLanguage";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useReadNow } from "@/kit/data/useReadNow";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { useLastSave } from "@/kit/saving/useLastSave";
import type { ClientRecord } from "../ClientRecord";
import { SingleClientDocument } from "../SingleClient.generated";
import { adoptSavedCall, adoptUnansweredSave, toSavedAnswers } from "./adoptSavedCall";
import { validateIntroductionCall } from "./askedQuestions";
import { buildIntroductionCall } from "./buildIntroductionCall";
import { findChangedAnswers, giveUpGroups } from "./findChangedAnswers";
import { type Conflicts, findConflicts, findNewsOnFile } from "./findNewsOnFile";
import { type IntroductionCallFormValues, readIntroductionCall } from "./IntroductionCallFormValues";
import { UpdatePatientIntroductionCallDocument } from "./IntroductionCallModal.generated";

type Values = IntroductionCallFormValues;
type Question = keyof Values;

interface SubmitOptions {
  isComplete?: boolean;
  /** Nobody is there to settle what stands against it: the rest is saved. */
  isAlone?: boolean;
  onSaved?: () => void;
}

/** The form of the call, which can be saved again and again while somebody goes on typing. */
export function useIntroductionCallForm(client: ClientRecord) {
  const { t } = useTranslation("adminClients");
  const staffUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const readFile = useReadNow(SingleClientDocument, (data) => data.client);
  const [updateCall] = useMutation(UpdatePatientIntroductionCallDocument);
  const [saved, setSaved] = useState(() => readIntroductionCall(client));
  const [conflicts, setConflicts] = useState<Conflicts>({});
  const resolver = resolveCodes<Values>((values) => validateIntroductionCall(values, saved, client));
  const form = useForm<Values>({ defaultValues: saved, resolver });

  const fill = (answers: Partial<Values>) => {
    for (const name of Object.keys(answers) as Question[]) form.setValue(name, answers[name] as never);
  };

  // A ref, because the next comparison has to see the newer file at once, without waiting for a
  // render.
  const followed = useRef(client);
  const follow = (file: ClientRecord) => {
    const news = findNewsOnFile({ values: form.getValues(), saved, before: followed.current, client: file });
    followed.current = file;
    fill(news.values);
    // Returned as well as set: the state changes with the next render, while a save that is under
    // way compares with these answers now.
    const newSaved = { ...saved, ...news.saved };
    if (Object.keys(news.saved).length > 0) setSaved(newSaved);
    return { news: news.values, saved: newSaved };
  };
  // As an effect event it sees the latest `saved`, yet a change of `saved` doesn't run the effect
  // again.
  const followFile = useEffectEvent(() => follow(client));
  // Not between a save and its answer: the file shows half of it by then.
  useEffect(() => {
    if (!isRunning) followFile();
  }, [client, isRunning]);

  /** The answers to save, and those from which they depart. Throws while somebody has to settle what stands against them. */
  const settle = (file: ClientRecord, typed: Values, isAlone: boolean) => {
    // The file was just read and may hold news that the effect hasn't followed yet. That news is
    // laid over `typed`, which was taken before the merge.
    const { news, saved: begun } = follow(file);
    const values = adoptUnansweredSave({ ...typed, ...news }, begun, file);
    const found = findConflicts({ values, saved: begun, client: file });
    const contested = Object.keys(found.conflicts) as Question[];
    if (isAlone) return { begun, values: giveUpGroups(values, begun, contested) };
    // Set even when nothing is contested, which clears the conflicts of an earlier try.
    setConflicts(found.conflicts);
    if (contested.length === 0) return { begun, values };
    // The next try begins from what stands now.
    setSaved({ ...begun, ...found.saved });
    fill(found.values);
    throw new ChangedMeanwhile(file);
  };

  /** What has refused a save may be the client, who has just answered for themselves. */
  const findRefusal = async (reason: unknown, file: ClientRecord) => {
    // If this read fails too, the first reason is the one to report.
    const now = await readFile({ uid: client.uid }).catch(() => undefined);
    return now && now.consents[0]?.id !== file.consents[0]?.id ? new ChangedMeanwhile(now) : reason;
  };

  const submit = (typed: Values, { isComplete = false, isAlone = false, onSaved }: SubmitOptions = {}) =>
    runAction(
      async () => {
        const file = (await readFile({ uid: client.uid })) ?? fail("There is no such client");
        const { begun, values } = settle(file, typed, isAlone);
        const language = getLanguage();
        const variables = buildIntroductionCall({ client: file, values, saved: begun, staffUid, language, isComplete });
        const send = async () => {
          const { data } = await updateCall({ variables });
          // A request that went through but changed no row counts as failed.
          return data?.update_patient?.returning.length ? { data, file } : fail("The client wasn't changed");
        };
        // When the answer got lost, the save may still have worked. It counts as done if the time
        // of the last change differs from the one read before sending, and the change was made by
        // this same member of staff. `data` is empty then, because nothing came back.
        const made = await sendOrFind(send, async () => {
          const now = await readFile({ uid: client.uid });
          const isSaved = now?.introduction_call_updated_at !== file.introduction_call_updated_at;
          return isSaved && now?.introduction_call_updated_by?.uid === staffUid ? { data: {}, file: now } : undefined;
        }).catch(async (reason) => {
          throw await findRefusal(reason, file);
        });
        // Used twice: on the values that were sent, which become `saved`, and on what the form
        // holds by now, so that whatever was typed during the save stays in the form and still
        // counts as unsaved.
        const adopt = (answers: Values) =>
          adoptSavedCall(adoptUnansweredSave(answers, begun, made.file), variables, made.data);
        setSaved(toSavedAnswers(adopt(values), begun, file));
        form.reset(adopt(form.getValues()));
        onSaved?.();
      },
      { messages: { success: t("introductionCall.modal.saveSuccessful") } },
    );

  const isUnsaved = (values = form.getValues()) =>
    (Object.keys(values) as Question[]).some(findChangedAnswers(values, saved, client));

  const findRefused = async (values: Values) => {
    const names = Object.keys(values) as Question[];
    const { errors } = await resolver(values, undefined, { names, fields: {}, shouldUseNativeValidation: false });
    return Object.keys(errors) as Question[];
  };
  useLastSave(async () => {
    // Text left in a search is no answer to save, so it is dropped here. The check on the next
    // line still gets the form's own values, searches included.
    const typed = { ...form.getValues(), searches: {} };
    let values = giveUpGroups(typed, saved, await findRefused(form.getValues()));
    // Another telephone number also makes a new address, for which something may be missing on file.
    if ((await findRefused(values)).length > 0) values = giveUpGroups(values, saved, ["phoneNumber"]);
    // Nothing is sent when the remaining answers equal the saved ones.
    if (isUnsaved(values) && !(await submit(values, { isAlone: true }))) fail("The call isn't saved yet");
  });

  return { form, submit, isRunning, isUnsaved, conflicts };
}
