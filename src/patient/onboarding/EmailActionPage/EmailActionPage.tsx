/*
 * Chooses the screen by the mode and oobCode query parameters. A missing or empty code, or a mode
 * other than these two, leads to the start page and replaces the history entry.
 */
import { Navigate, useSearchParams } from "react-router-dom";
import { ResetPasswordScreen } from "./ResetPasswordScreen";
import { VerifyEmailScreen } from "./VerifyEmailScreen";

/** Where the links lead that the sign-in service sends by e-mail. */
export function EmailActionPage() {
  const [query] = useSearchParams();
  const oobCode = query.get("oobCode");
  const mode = query.get("mode");

  if (oobCode && mode === "resetPassword") {
    return <ResetPasswordScreen oobCode={oobCode} passwordCreation={query.get("passwordCreation") === "true"} />;
  }
  if (oobCode && mode === "verifyEmail") return <VerifyEmailScreen oobCode={oobCode} />;
  return <Navigate to="/" replace />;
}
