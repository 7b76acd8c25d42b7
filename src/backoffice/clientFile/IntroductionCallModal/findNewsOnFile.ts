import type { ClientRecord } from "../ClientRecord";
import { addressParts, findAskedQuestions } from "./askedQuestions";
import { type IntroductionCallFormValues, readIntroductionCall } from "./IntroductionCallFormValues";

type Values = IntroductionCallFormValues;

interface CallInProgress {
  values: Values;
  saved: Values;
  /** The file as it was when the form last followed it. */
  before: ClientRecord;
  client: ClientRecord;
}

/**
 * The answers that changed on file while staff were writing: the client may use their own screens during the call. What
 * staff have changed themselves stays theirs, and an address is never made of two.
 */
export function findNewsOnFile({ values, saved, before, client }: CallInProgress): Partial<Values> {
  const earlier = readIntroductionCall(before);
  const filed = readIntroductionCall(client);
  const isTouched = (question: keyof Values) => !isSame(values[question], saved[question]);
  const isAddressTouched = addressParts.some(isTouched);

  const news = (Object.keys(filed) as (keyof Values)[]).filter((question) => {
    // A request that comes in is kept without being listed.
    if (question === "transferRequests" || isSame(earlier[question], filed[question])) return false;
    return !isTouched(question) && !(isAddressTouched && addressParts.some((part) => part === question));
  });
  const pick = (questions: (keyof Values)[]) => Object.fromEntries(questions.map((name) => [name, filed[name]]));
  // What a "no" has just emptied on file comes back with a "yes".
  return pick(news.filter(findAskedQuestions({ ...values, ...pick(news) }, client)));
}

function isSame(one: unknown, other: unknown) {
  return JSON.stringify(one) === JSON.stringify(other);
}
