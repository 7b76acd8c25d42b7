/*
 * Lists the password rules that a checked password breaks, using the status from Firebase and the
 * lengths in its policy. It shows nothing before a check or after a valid one.
 */
import type { PasswordValidationStatus } from "firebase/auth";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import styles from "./PasswordRequirementsAlertWhenInvalid.module.css";

/**
 * Each entry is both a key of the status and the end of a translation key, so the two must keep
 * matching. Only an explicit false is listed: undefined means that the policy does not ask for it.
 */
const requirements = [
  "meetsMinPasswordLength",
  "meetsMaxPasswordLength",
  "containsLowercaseLetter",
  "containsUppercaseLetter",
  "containsNumericCharacter",
  "containsNonAlphanumericCharacter",
] as const;

/** What the last password that was checked lacks. */
export function PasswordRequirementsAlertWhenInvalid({ status }: { status: PasswordValidationStatus | undefined }) {
  const { t } = useTranslation("common");
  if (!status || status.isValid) return null;

  const { minPasswordLength = 0, maxPasswordLength = 0 } = status.passwordPolicy.customStrengthOptions;
  return (
    <Notice type="danger" icon="warning">
      <ul className={styles.list}>
        {requirements
          .filter((requirement) => status[requirement] === false)
          .map((requirement) => (
            <li key={requirement}>
              {t(`passwordRequirements.${requirement}`, { minPasswordLength, maxPasswordLength })}
            </li>
          ))}
      </ul>
    </Notice>
  );
}
