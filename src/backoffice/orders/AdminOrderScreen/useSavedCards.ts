import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";

interface CardHolder {
  uid: string;
  paysafe_profile_id: string | null;
}

const none: PaysafeCard[] = [];

/** The cards that a patient has saved: none until they are known, or when they can't be had. */
export function useSavedCards(patient?: CardHolder) {
  const { getPaysafeCreditCards } = useFunctionsApi();
  const [answer, setAnswer] = useState<{ uid: string; cards: PaysafeCard[] }>();
  const uid = patient?.paysafe_profile_id ? patient.uid : undefined;

  useEffect(() => {
    if (uid) getPaysafeCreditCards(uid).then((cards) => setAnswer({ uid, cards }), reportError);
  }, [uid, getPaysafeCreditCards]);

  return answer?.uid === uid ? (answer?.cards ?? none) : none;
}
