import { useApolloClient, useQuery } from "@apollo/client/react";
import { useEffect } from "react";
import { useAuth } from "@/core/session/useAuth";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { reportAnsweredForm } from "./answeredForms";
import { GetLatestIncompleteFormConsultationByProgramDocument } from "./ConsultationFormFrame.generated";

/**
 * Finds the questionnaire that somebody has still to fill in for a program. `formFillUrl` is undefined until the answer
 * is there, and null as long as the questionnaire is being prepared.
 */
export function useLatestIncompleteFormConsultation(programName: string) {
  const { authState } = useAuth();
  const language = useLanguage();
  const uid = authState.status === "in" ? authState.user.uid : "";
  const { data, error, startPolling, stopPolling } = useQuery(GetLatestIncompleteFormConsultationByProgramDocument, {
    variables: { accountUid: uid, programName },
    skip: !uid,
    // What was filled in before must not show again.
    fetchPolicy: "network-only",
  });
  const client = useApolloClient();
  const consultation = data && (data.account_by_pk?.latest_incomplete_form_consultation[0] ?? null);
  const isBeingPrepared = consultation === null;

  useEffect(() => {
    if (!isBeingPrepared) return;
    startPolling(2000);
    return stopPolling;
  }, [isBeingPrepared, startPolling, stopPolling]);

  if (!data && error) throw error;

  const completeForm = async () => {
    const { id } = consultation ?? fail(`Cannot complete ${consultation === null ? "a null" : "an undefined"} form`);
    await reportAnsweredForm(client, { id, uid });
  };

  return { formFillUrl: consultation && getFormAddress(consultation.form_fill_url, language), completeForm };
}

function getFormAddress(formFillUrl: string | null, language: string) {
  const address = new URL(formFillUrl ?? fail());
  address.searchParams.set("whiteLabel", "true");
  address.searchParams.set("lang", language);
  return address.href;
}
