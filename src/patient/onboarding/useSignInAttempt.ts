import { useState } from "react";
import type { ErrorOption } from "react-hook-form";
import { reportError } from "@/core/errorReporting/reportError";
import { findSignInFieldError, type SignInFieldError } from "./findSignInFieldError";

type SetError = (field: SignInFieldError["field"], error: ErrorOption, options: { shouldFocus: boolean }) => void;

/** Runs what a form asks for. A failure shows at the field that it is about; any other one is `failure`. */
export function useSignInAttempt(setError: SetError) {
  const [failure, setFailure] = useState<unknown>();

  const attempt = async (signIn: () => Promise<unknown>) => {
    setFailure(undefined);
    try {
      await signIn();
    } catch (error) {
      const found = findSignInFieldError(error);
      if (found) return setError(found.field, { type: "server", message: found.code }, { shouldFocus: true });
      reportError(error);
      setFailure(error);
    }
  };

  return { failure, attempt };
}
