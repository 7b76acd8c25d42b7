/*
 * Holds back the pages behind a sign-in until a stored lead has been merged, moving between four
 * states. "merging" leads to "done", "refused" or "failed"; from "failed" a retry goes back to
 * "merging", while "refused" offers the lead's link again. Skipping either failure page ends in
 * "done" as well and gives up the stored lead.
 */
import type { User } from "firebase/auth";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { HttpError } from "@/core/functions/HttpError";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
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
  const { getRouteByName } = useLocalizedRoutes();
  // Decided once, on mounting: without a stored token, or when the lead's own account is the one
  // signed in, the children appear at once.
  const [state, setState] = useState(() => (hasLeadToMerge(user.uid) && !isParentSession ? "merging" : "done"));

  const finish = () => {
    // Once the stored lead is gone, `hasLeadToMerge` answers false, so a later mount doesn't merge
    // again.
    removeAcquisitionLeadData();
    setState("done");
  };

  const merge = useEffectEvent(async () => {
    try {
      await mergePatiently(user);
      finish();
    } catch (error) {
      reportError(error);
      setState(isRefusal(error) ? "refused" : "failed");
    }
  });

  /** With the link the person begins anew, in an account of their own. */
  const openLinkAgain = () => {
    // Uses the token as it came in the link, not the ID token kept beside it, because the sign-up
    // page has to sign the lead in anew.
    const { initialToken = "", email, programName } = readAcquisitionLeadData() ?? {};
    const query = new URLSearchParams({
      token: initialToken,
      ...(email && { email }),
      ...(programName && { programName }),
    });
    window.location.assign(`${getRouteByName("sign-up").path}?${query}`);
  };
  // Depends on the state alone, so setting "merging" again is all that a retry needs.
  useEffect(() => {
    if (state === "merging") void merge();
  }, [state]);

  if (state === "done") return children;
  if (state === "merging") return <WaitingCover />;
  if (state === "refused") {
    return (
      <RetryPage title={t("title")} onRetry={openLinkAgain} onSkip={finish}>
        {t("acquisitionLead.otherPerson")}
      </RetryPage>
    );
  }
  return (
    <RetryPage title={t("title")} onRetry={() => setState("merging")} onSkip={finish}>
      <UnexpectedErrorMessage error={t("acquisitionLead.mergeError")} />
    </RetryPage>
  );
}

/**
 * Each failure uses up one pause: with the defaults there are up to three attempts, the second
 * after 1 s and the third 3 s after the second fails. An empty list leaves `pause` undefined,
 * which rethrows the last error.
 */
async function mergePatiently(user: User, pauses = [1000, 3000]): Promise<void> {
  const [pause, ...others] = pauses;
  try {
    await mergeLeadAccount(user, readAcquisitionLeadData()?.token ?? "");
  } catch (error) {
    // A refusal is thrown at once, since waiting won't change whose account it is.
    if (!pause || isRefusal(error)) throw error;
    await sleep(pause);
    await mergePatiently(user, others);
  }
}

/** The account belongs to somebody else than the lead: a couple may share an address. */
function isRefusal(error: unknown) {
  return error instanceof HttpError && error.status === 403;
}
