import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { listMissingInformation } from "./listMissingInformation";
import { ProfileCompletionDocument } from "./ProfileCompletion.generated";

/** What an order still needs from the patient. Undefined until that is known. */
export function useMissingInformation() {
  const uid = useOwnUid();
  const { data } = useQuery(ProfileCompletionDocument, { variables: { uid } });
  return data && listMissingInformation(data);
}
