import { useQuery } from "@apollo/client/react";
import { useParams } from "react-router-dom";
import { Loader } from "@/kit/feedback/Loader";
import { FollowUpScreen } from "./FollowUpScreen";
import { FormConsultationScreen } from "./FormConsultationScreen";
import { GetConsultationOrFollowUpDocument } from "./SingleConsultation.generated";

/** One address serves consultations and follow-ups alike. */
export function SingleConsultationRoute() {
  const { id = "" } = useParams();
  const { data, error } = useQuery(GetConsultationOrFollowUpDocument, { variables: { id } });

  if (!data && error) throw error;
  if (!data) return <Loader />;
  if (data.form_consultation_by_pk?.account.patient) {
    return <FormConsultationScreen consultation={data.form_consultation_by_pk} />;
  }
  return data.follow_up_by_pk && <FollowUpScreen followUp={data.follow_up_by_pk} />;
}
