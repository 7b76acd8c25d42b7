import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { EmailVerificationRoute } from "./EmailVerificationRoute/EmailVerificationRoute";

/** Signing up, and its last step: confirming the e-mail address. */
export function SignUpRoutes() {
  const { isCurrentRoute } = useLocalizedRoutes();
  return isCurrentRoute("verification") ? <EmailVerificationRoute /> : null;
}
