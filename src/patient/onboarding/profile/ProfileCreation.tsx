import { useTranslation } from "react-i18next";
import { RetryPage } from "../RetryPage";
import { WaitingCover } from "../WaitingCover";
import { useCreatePatientProfile } from "./useCreatePatientProfile";

/** Waits for the patient record that somebody lacks who is signed in already. */
export function ProfileCreation() {
  const { t } = useTranslation("createAccount");
  const { retry } = useCreatePatientProfile();
  return retry ? <RetryPage error={t("profileError")} onRetry={retry} /> : <WaitingCover />;
}
