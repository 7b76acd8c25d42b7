import type { User } from "firebase/auth";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { sleep } from "@/core/utilities/sleep";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { RetryPage } from "../RetryPage";
import { WaitingCover } from "../WaitingCover";
import { hasLeadToMerge, readAcquisitionLeadData, removeAcquisitionLeadData } from "./acquisitionLeadData";
import { mergeLeadAccount } from "./mergeLeadAccount";

/** Draws its children once the account has taken over what the lead who came in before it had under way. */
export function LeadMerge({ children }: { children: ReactNode }) {
  const { t } = useTranslation("login");
  const { authState } = useAuthenticatedFirebaseAuth();
  const { user, isParentSession } = authState;
  const [state, setState] = useState(() => (hasLeadToMerge(user.uid) && !isParentSession ? "merging" : "done"));

  const finish = () => {
    removeAcquisitionLeadData();
    setState("done");
  };

  const merge = useEffectEvent(async () => {
    try {
      await mergePatiently(user);
      finish();
    } catch (error) {
      reportError(error);
      setState("failed");
    }
  });
  useEffect(() => {
    if (state === "merging") void merge();
  }, [state]);

  if (state === "done") return children;
  if (state === "merging") return <WaitingCover />;
  return (
    <RetryPage title={t("title")} onRetry={() => setState("merging")} onSkip={finish}>
      <UnexpectedErrorMessage error={t("acquisitionLead.mergeError")} />
    </RetryPage>
  );
}

async function mergePatiently(user: User, pauses = [1000, 3000]): Promise<void> {
  const [pause, ...others] = pauses;
  try {
    await mergeLeadAccount(user, readAcquisitionLeadData()?.token ?? "");
  } catch (error) {
    if (!pause) throw error;
    await sleep(pause);
    await mergePatiently(user, others);
  }
}
