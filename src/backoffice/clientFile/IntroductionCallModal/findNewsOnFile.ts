import { identifyHealthEntry } from "@/domain/clients/healthEntries";
import { findListChange } from "@/kit/saving/findListChange";
import type { ClientRecord } from "../ClientRecord";
import { findAskedQuestions } from "./askedQuestions";
import { findChangedAnswers, findGroup } from "./findChangedAnswers";
import { type IntroductionCallFormValues, readIntroductionCall } from "./IntroductionCallFormValues";
import { isSameAnswer } from "./isSameAnswer";

type Values = IntroductionCallFormValues;
type Question = keyof Values;

interface CallInProgress {
  values: Values;
  /** What the file held when staff began to change an answer. */
  saved: Values;
  /** The file as it is now. */
  client: ClientRecord;
}

/** What the form takes over from the file. */
interface News {
  saved: Partial<Values>;
  values: Partial<Values>;
}

/**
 * The answers that changed on file while staff were writing: the client may use their own screens during the call, and a
 * colleague may have the same window open. What staff have changed themselves stays theirs.
 */
export function findNewsOnFile({ values, saved, client, before }: CallInProgress & { before: ClientRecord }): News {
  const earlier = readIntroductionCall(before);
  const filed = readIntroductionCall(client);
  const isChanged = findChangedAnswers(values, saved, client);
  const news = (Object.keys(filed) as Question[]).filter(
    (question) =>
      // A request that comes in is kept without being listed.
      question !== "transferRequests" &&
      !isSameAnswer(question, earlier[question], filed[question]) &&
      !isChanged(question),
  );
  const isAsked = findAskedQuestions({ ...values, ...pick(filed, news) }, client);
  // What a "no" has just emptied on file comes back with a "yes".
  return { saved: pick(filed, news), values: pick(filed, news.filter(isAsked)) };
}

/**
 * What somebody else has stored in place of answers that staff were changing, by the question at which it can be read. Both
 * have to be seen before one of them holds.
 */
export function findConflicts({ values, saved, client }: CallInProgress): News & { conflicts: Conflicts } {
  const filed = readIntroductionCall(client);
  const isChanged = findChangedAnswers(values, saved, client);
  const isAsked = findAskedQuestions(values, client);
  const conflicts: Conflicts = {};

  for (const question of Object.keys(filed) as Question[]) {
    const isNews = !isSameAnswer(question, saved[question], filed[question]);
    const isAgreed = isSameAnswer(question, values[question], filed[question]);
    if (!isNews || isAgreed || !isChanged(question) || lists.includes(question)) continue;
    conflicts[isAsked(question) ? question : findGroup(question)[0]] ??= filed[question];
  }
  // Others may add to a list and take from it at the same time. But a "no" empties it, with what the form has never shown.
  for (const [question, list] of [
    ["hasAllergies", "allergies"],
    ["hasHealthConditions", "healthConditions"],
  ] as const) {
    const { added } = findListChange(saved[list], filed[list], identifyHealthEntry);
    if (values[question] === false && isChanged(question) && added.length > 0) conflicts[question] = added;
  }

  const settled = (Object.keys(conflicts) as Question[]).flatMap(findGroup);
  const hidden = settled.filter((question) => !isAsked(question));
  return { conflicts, saved: pick(filed, settled), values: pick(filed, hidden) };
}

export type Conflicts = Partial<Record<Question, unknown>>;

const lists: readonly Question[] = ["allergies", "healthConditions", "transferRequests"];

function pick(values: Values, questions: readonly Question[]): Partial<Values> {
  return Object.fromEntries(questions.map((name) => [name, values[name]]));
}
