import { useEffect, useEffectEvent, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";

interface CardHolder {
  uid: string;
  /** Comes with the first card. */
  paysafe_profile_id: string | null;
}

export type SavedCards = ReturnType<typeof useSavedCards>;

const none: PaysafeCard[] = [];

/**
 * The cards that a patient has saved; no list until it is known, and the last known when it can't be had, or an empty one.
 * `chosenToken` names the one that pays an order: the patient may have added it just now.
 */
export function useSavedCards(patient?: CardHolder, chosenToken?: string | null) {
  const { getPaysafeCreditCards } = useFunctionsApi();
  const [answer, setAnswer] = useState<{ profile: string; cards: PaysafeCard[]; hasFailed: boolean }>();
  const profile = patient?.paysafe_profile_id;

  const load = async () => {
    if (!profile) return none;
    const cards = (await getPaysafeCreditCards(patient.uid).catch(reportError)) ?? undefined;
    setAnswer((before) => {
      const known = before?.profile === profile ? before.cards : none;
      return { profile, cards: cards ?? known, hasFailed: !cards };
    });
    return cards;
  };
  const loadAnew = useEffectEvent(load);
  useEffect(() => {
    if (profile) void loadAnew();
  }, [profile, chosenToken]);

  const isAnswered = answer !== undefined && answer.profile === profile;
  return {
    cards: isAnswered ? answer.cards : patient && !profile ? none : undefined,
    hasFailed: isAnswered && answer.hasFailed,
    reload: load,
  };
}
