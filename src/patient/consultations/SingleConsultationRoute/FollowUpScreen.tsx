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
      state={state}
      steps={getFollowUpSteps(state, followUp.program ?? "")}
      footer={<FollowUpFooter followUp={followUp} />}
    />
  );
}
