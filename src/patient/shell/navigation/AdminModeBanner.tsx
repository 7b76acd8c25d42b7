import { signInWithCustomToken } from "firebase/auth";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useGraphqlReset } from "@/core/graphql/GraphqlProvider";
import { sessionStore } from "@/core/storage/sessionStore";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { Notice } from "@/kit/feedback/Notice";
import { settleForms } from "@/kit/navigation/unsavedForms";
import { useSignOutQuestion } from "../../onboarding/useSignOutQuestion";

/** Tells staff that they act inside a patient's account, and leads back to the back office. */
export function AdminModeBanner() {
  const { t } = useTranslation("common");
  const { functionsApiClient } = useFunctionsApi();
  const resetGraphql = useGraphqlReset();
  const { runAction, isRunning } = useRunningAction();
  const { mayLeave } = useSignOutQuestion();

  const leave = async () => {
    if (!(await mayLeave())) return;
    const { data: token } = await functionsApiClient.post<string>("/adminHttp/impersonateUser/backToParentSession");
    // Nothing of the patient stays behind; a list that cannot load again must not hold the way back up.
    await resetGraphql().catch(reportError);
    await signInWithCustomToken(getFirebaseAuth(), token);
    settleForms();
    window.location.pathname = sessionStore.read<string>("parentSessionPathname") ?? "/admin";
  };

  return (
    <Notice type="danger" title={t("adminMode")}>
      <TextButton color="black" disabled={isRunning} onClick={() => runAction(leave)}>
        ← {t("goBack")}
      </TextButton>
    </Notice>
  );
}
