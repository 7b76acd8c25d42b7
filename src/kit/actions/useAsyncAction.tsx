import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { isTooManyAttempts } from "@/core/session/isTooManyAttempts";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { UnexpectedErrorMessage } from "./UnexpectedErrorMessage";
import { useFailureToast } from "./useFailureToast";
import { useToast } from "./useToast";

interface AsyncActionOptions {
  messages?: {
    success?: ReactNode;
    error?: ReactNode | ((error: unknown) => ReactNode);
    /** What did not work, in place of `error`: patients read behind it that they may try again or ask us. */
    failed?: string;
  };
  finally?: () => unknown;
}

/** Saves that stood behind one that failed fail with it. People read it once. */
const toldFailures = new WeakSet<object>();

/**
 * Runs an action and tells its outcome by a toast. What fails is also reported, unless somebody else was only faster. The
 * promise says whether it worked.
 */
export function useAsyncAction() {
  const { t } = useTranslation(["adminCommon", "common"]);
  const { pathname } = useLocation();
  const { showSuccess } = useToast();
  const { showFailure, clearFailure } = useFailureToast();

  const describeUnexpected = (error: unknown) => {
    if (!(error instanceof Error)) throw error;
    if (pathname.startsWith("/admin")) return `${t("adminCommon:unexpectedError")}: ${error}`;
    return <UnexpectedErrorMessage error={t("common:unexpectedError")} />;
  };

  return async (action: () => Promise<unknown>, { messages, ...options }: AsyncActionOptions = {}) => {
    clearFailure();
    try {
      await action();
      if (messages?.success) showSuccess(messages.success);
      return true;
    } catch (error) {
      if (error instanceof Error && toldFailures.has(error)) return false;
      if (error instanceof Error) toldFailures.add(error);
      if (error instanceof ChangedMeanwhile) {
        const news = error.text && t("common:onFileNow", { value: error.text });
        const sentence = error.sentence ?? [t("common:changedMeanwhile"), news].filter(Boolean).join(". ");
        showFailure(sentence);
        return false;
      }
      reportError(error);
      const reason = findReason(error);
      showFailure((reason ? t(`common:${reason}`) : describeFailure(error, messages)) || describeUnexpected(error));
      return false;
    } finally {
      await options.finally?.();
    }
  };
}

/** What says by itself how to go on, whatever was tried. */
function findReason(error: unknown) {
  if (isTooManyAttempts(error)) return "signInFailure.tooManyRequests";
  // Most fields say so themselves; a note that saves itself, or a word typed into a list, has only this.
  return error instanceof Error && error.message.includes("_is_short_enough") ? "textTooLong" : undefined;
}

function describeFailure(reason: unknown, { failed, error }: AsyncActionOptions["messages"] = {}) {
  if (failed) return <UnexpectedErrorMessage error={failed} />;
  return typeof error === "function" ? error(reason) : error;
}
