import { type PasswordValidationStatus, validatePassword } from "firebase/auth";
import { useEffect, useRef, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";

/** Checks new passwords against the policy of the sign-in service, which alone knows what it asks for. */
export function usePasswordPolicy() {
  const [passwordValidationStatus, setStatus] = useState<PasswordValidationStatus>();
  const lastCheck = useRef(0);

  useEffect(() => {
    // Brings the policy before anybody types: on a slow line the former error would outlive the first letters.
    validatePassword(getFirebaseAuth(), "").catch(() => {});
  }, []);

  const validate = async (password: string): Promise<true | "required" | "weak"> => {
    // Checks overlap while somebody types: only the latest may speak.
    lastCheck.current += 1;
    const ownCheck = lastCheck.current;
    setStatus(undefined);
    if (!password) return "required";
    const status = await validatePassword(getFirebaseAuth(), password).catch(reportError);
    // Without an answer the service itself refuses what is too weak.
    if (!status) return true;
    if (ownCheck === lastCheck.current) setStatus(status);
    return status.isValid || "weak";
  };

  return { passwordValidationStatus, validatePassword: validate };
}
