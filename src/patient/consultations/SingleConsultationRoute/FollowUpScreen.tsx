import { getFollowUpState } from "../consultationStates";
import { getFollowUpName } from "../programNames";
import { ConsultationPage } from "./ConsultationPage";
import { getFollowUpSteps } from "./consultationSteps";
import { FollowUpFooter } from "./FollowUpFooter";
import type { single_follow_upFragment } from "./SingleConsultation.generated";

export function FollowUpScreen({ followUp }: { followUp: single_follow_upFragment }) {
  const state = getFollowUpState(followUp);
  return (
    <ConsultationPage
      {...followUp}
      name={getFollowUpName(followUp)}
      // Also a cancelled one keeps the tag of how far it had come: the steps say that it was cancelled.
      state={getFollowUpState({ ...followUp, cancelled_at: null })}
      steps={getFollowUpSteps(state, followUp.program ?? "")}
      footer={<FollowUpFooter followUp={followUp} />}
    />
  );
}
