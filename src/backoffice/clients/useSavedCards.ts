import { useEffect, useEffectEvent, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";

interface CardHolder {
  uid: string;
  /** Comes with the first card. */
  paysafe_profile_id: string | null;
}

const none: PaysafeCard[] = [];

/** The cards that a patient has saved; no list until it is known, or when it can't be had. */
export function useSavedCards(patient?: CardHolder) {
  const { getPaysafeCreditCards } = useFunctionsApi();
  const [answer, setAnswer] = useState<{ profile: string; cards?: PaysafeCard[] }>();
  const profile = patient?.paysafe_profile_id;

  const load = async () => {
    if (!profile) return;
    const cards = await getPaysafeCreditCards(patient.uid).catch(reportError);
    setAnswer({ profile, cards: cards ?? undefined });
  };
  const loadFirst = useEffectEvent(load);
  useEffect(() => {
    if (profile) void loadFirst();
  }, [profile]);

  const isAnswered = answer !== undefined && answer.profile === profile;
  return {
    cards: patient && !profile ? none : isAnswered ? answer.cards : undefined,
    hasFailed: isAnswered && !answer.cards,
    reload: load,
  };
}
