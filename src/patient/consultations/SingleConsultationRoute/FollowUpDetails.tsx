/*
 * Turns a follow-up record into the props of ConsultationDetails. The state is worked out once and
 * serves both the tag and the steps, so a cancelled follow-up shows as cancelled in both. Without
 * a program the steps get an empty string, while the name has its own fallback.
 */
import { getFollowUpState } from "../consultationStates";
import { getFollowUpName } from "../programNames";
import { ConsultationDetails } from "./ConsultationDetails";
import { getFollowUpSteps } from "./consultationSteps";
import type { single_follow_upFragment } from "./SingleConsultation.generated";

export function FollowUpDetails({ followUp }: { followUp: single_follow_upFragment }) {
  const state = getFollowUpState(followUp);
  return (
    <ConsultationDetails
      name={getFollowUpName(followUp)}
      patient={followUp.account.patient}
      state={state}
      startedOn={followUp.created_at}
      updated={followUp.updated_at}
      steps={getFollowUpSteps(state, followUp.program ?? "")}
    />
  );
}
