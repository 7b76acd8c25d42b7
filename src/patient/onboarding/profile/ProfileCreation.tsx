import { WaitingCover } from "../WaitingCover";
import { ProfileFailure } from "./ProfileFailure";
import { useCreatePatientProfile } from "./useCreatePatientProfile";

/** Waits for the patient record that somebody lacks who is signed in already. */
export function ProfileCreation() {
  const { failure, retry } = useCreatePatientProfile();
  return failure ? <ProfileFailure error={failure} onRetry={retry} /> : <WaitingCover />;
}
